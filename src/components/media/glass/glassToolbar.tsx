import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Pressable } from '@/components/ui/pressable';
import { ControlIcon, type ControlIconProps } from './controlIcon';
import { ControlSurface } from './controlSurface';

export interface GlassToolbarProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Whether it floats over a picture, camera or video rather than over the page. */
  onMedia?: boolean;
}

export const GlassToolbar = ({ children, style, onMedia = false }: GlassToolbarProps) => (
  <ControlSurface onMedia={onMedia} radius={HEIGHT / 2} style={style}>
    <View style={styles.row}>{children}</View>
  </ControlSurface>
);

export interface GlassToolbarButtonProps extends Omit<ControlIconProps, 'size'> {
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
}

export const GlassToolbarButton = ({
  ios,
  android,
  color,
  accessibilityLabel,
  ...props
}: GlassToolbarButtonProps) => (
  <Pressable
    {...props}
    role="button"
    aria-label={accessibilityLabel}
    pressGuardMs={0}
    ripple={false}
    pressedOpacity={0.6}
    disabledOpacity={0.35}
    style={styles.button}
  >
    <ControlIcon ios={ios} android={android} color={color} size={20} />
  </Pressable>
);

export const GlassToolbarDivider = ({ color }: { color: string }) => (
  <View style={[styles.divider, { backgroundColor: color }]} />
);

const HEIGHT = 48;

const styles = StyleSheet.create({
  row: { height: HEIGHT, flexDirection: 'row', alignItems: 'center' },
  button: { width: 56, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  divider: { width: StyleSheet.hairlineWidth, height: 22, opacity: 0.25 },
});
