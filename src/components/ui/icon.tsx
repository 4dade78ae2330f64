import { type ComponentType, createContext, useContext } from 'react';
import type { AccessibilityProps, ColorValue, StyleProp, ViewStyle } from 'react-native';
import { withUniwind } from 'uniwind';
import { cn } from './cn';

export interface IconProps extends AccessibilityProps {
  size?: number | string;
  width?: number | string;
  height?: number | string;
  color?: string;
  stroke?: ColorValue;
  fill?: string;
  strokeWidth?: number | string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A line icon of the icon set, or one made with `platformIcon`. */
export type IconComponent = ComponentType<IconProps>;

/** Classes for every icon inside a control that decides how its icons look. */
export const IconClassContext = createContext<string | undefined>(undefined);

interface ClassedIconProps extends IconProps {
  as: IconComponent;
}

const ClassedIcon = withUniwind(
  // The browser hands the width over as a text such as "20px".
  ({ as: Drawing, size, ...props }: ClassedIconProps) => (
    <Drawing {...props} size={typeof size === 'string' ? Number.parseFloat(size) : size} />
  ),
  {
    size: { fromClassName: 'className', styleProperty: 'width' },
    color: { fromClassName: 'className', styleProperty: 'color' },
  },
);

/** Draws an icon in the size and colour that class names give; without a label it is decoration. */
export function Icon({ className, ...props }: ClassedIconProps & { className?: string }) {
  const contextClasses = useContext(IconClassContext);
  return (
    <ClassedIcon
      aria-hidden={!(props.accessibilityLabel ?? props['aria-label'])}
      {...props}
      className={cn('text-foreground size-5', contextClasses, className)}
    />
  );
}
