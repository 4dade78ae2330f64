import { GlassView } from 'expo-glass-effect';
import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface GlassCapsuleProps {
  interactive: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Holds a control where the glass tier is "liquid". */
export function GlassCapsule({
  interactive,
  style,
  children,
}: PropsWithChildren<GlassCapsuleProps>) {
  return (
    <GlassView
      glassEffectStyle="regular"
      isInteractive={interactive}
      style={[{ borderRadius: 999 }, style]}
    >
      {children}
    </GlassView>
  );
}
