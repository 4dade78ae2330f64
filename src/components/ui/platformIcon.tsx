import type { ComponentType } from 'react';
import { withUniwind } from 'uniwind';
import type { IconComponent, IconProps } from './icon';
import { NativeSymbol, type NativeSymbolProps } from './nativeSymbol';

/** A symbol's names on each platform; native menus read them to give their items icons. */
export interface PlatformSymbol {
  ios: string;
  android: string;
  iosFilled?: string;
}

export type PlatformIconComponent = IconComponent & { platform: PlatformSymbol };

const INVISIBLE_FILLS = /^(|none|transparent|#[0-9a-f]{3}0|#[0-9a-f]{6}00|.*,\s*0(\.0*)?\s*\))$/;

const isVisibleFill = (fill: unknown) =>
  typeof fill === 'string' && !INVISIBLE_FILLS.test(fill.trim().toLowerCase());

function drawSymbol({ ios, android, iosFilled }: PlatformSymbol, { fill, ...icon }: IconProps) {
  return (
    <NativeSymbol
      ios={iosFilled && isVisibleFill(fill) ? iosFilled : ios}
      android={android}
      size={icon.size ?? icon.width}
      color={icon.color}
      style={icon.style}
      testID={icon.testID}
      accessibilityLabel={icon.accessibilityLabel}
    />
  );
}

/** Makes an icon of a platform symbol, to be used like those of the icon set. */
export function platformIcon(
  ios: string,
  android: string,
  iosFilled?: string,
): PlatformIconComponent {
  const platform = { ios, android, ...(iosFilled && { iosFilled }) };
  return Object.assign((props: IconProps) => drawSymbol(platform, props), { platform });
}

/** Gives an icon of the icon set its names for native menus. */
export function withPlatformSymbol(
  Icon: ComponentType<IconProps>,
  platform: PlatformSymbol,
): PlatformIconComponent {
  return Object.assign((props: IconProps) => <Icon {...props} />, { platform });
}

const ClassedSymbol = withUniwind(NativeSymbol, {
  color: { fromClassName: 'className', styleProperty: 'color' },
});

interface PlatformIconProps extends Omit<NativeSymbolProps, 'size' | 'style'> {
  size?: number;
  className?: string;
}

/** A platform symbol for rows and headers, coloured by class names. */
export function PlatformIcon({
  size = 20,
  className = 'text-muted-foreground',
  ...props
}: PlatformIconProps) {
  // The glyphs have air around them that the line icons lack.
  return <ClassedSymbol {...props} size={size + 2} className={className} />;
}

export const CableIcon = platformIcon('cable.connector', 'cable');
export const GitPullRequestIcon = platformIcon('arrow.triangle.pull', 'merge');
export const Minimize2Icon = platformIcon('arrow.down.right.and.arrow.up.left', 'close_fullscreen');
export const Settings2Icon = platformIcon('slider.horizontal.3', 'tune');
export const ShieldAlertIcon = platformIcon('exclamationmark.shield', 'gpp_maybe');
