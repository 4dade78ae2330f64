import type { ReactNode } from 'react';
import {
  type AccessibilityState,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Pressable } from '@/components/ui/pressable';
import { ControlSurface, hasNativeGlass } from './controlSurface';

export interface GlassButtonProps {
  children: ReactNode;
  /** A button without an action is a disabled one. */
  onPress?: (event: GestureResponderEvent) => void;
  /** Round instead of pill-shaped. */
  circular?: boolean;
  /** Places the button. */
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityState?: AccessibilityState;
  testID?: string;
  /** Whether it floats over a picture, camera or video rather than over the page. */
  onMedia?: boolean;
}

export function GlassButton({
  children,
  circular = false,
  accessibilityLabel,
  onMedia = false,
  ...props
}: GlassButtonProps) {
  return (
    <Pressable
      {...props}
      role="button"
      aria-label={accessibilityLabel}
      pressGuardMs={0}
      ripple={false}
      feedback={hasNativeGlass ? 'none' : 'opacity'}
    >
      <ControlSurface
        onMedia={onMedia}
        radius={SIZE / 2}
        style={[styles.content, circular ? styles.circle : styles.pill]}
      >
        {children}
      </ControlSurface>
    </Pressable>
  );
}

const SIZE = 44;

const styles = StyleSheet.create({
  content: {
    height: SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  circle: { width: SIZE },
  pill: { paddingHorizontal: 16 },
});
