import { BlurView } from 'expo-blur';
import { GlassView, isLiquidGlassAvailable } from 'expo-glass-effect';
import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useUniwind } from 'uniwind';
import { isIOS } from '@/platform/platformFacts';
import { frostedFallback, GLASS_FALLBACK_INTENSITY, MEDIA_GLASS_TINT } from './colors';
import { BlurTargetContext } from './mediaUnderGlass';

export const hasNativeGlass = isIOS && isLiquidGlassAvailable();

interface ControlSurfaceProps {
  onMedia: boolean;
  radius: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What a button or toolbar stands on: glass where the platform has it, else frosted. */
export function ControlSurface({ onMedia, radius, style, children }: ControlSurfaceProps) {
  const { theme } = useUniwind();
  const blurTarget = useContext(BlurTargetContext);

  if (hasNativeGlass) {
    return (
      <GlassView
        isInteractive
        glassEffectStyle="regular"
        colorScheme={onMedia ? 'dark' : 'auto'}
        tintColor={onMedia ? MEDIA_GLASS_TINT : undefined}
        style={[{ borderRadius: radius }, style]}
      >
        {children}
      </GlassView>
    );
  }

  const { blurTint, borderColor } = frostedFallback(theme, onMedia);
  return (
    <BlurView
      intensity={GLASS_FALLBACK_INTENSITY}
      tint={blurTint}
      blurTarget={blurTarget}
      blurMethod={blurTarget ? 'dimezisBlurView' : 'none'}
      style={[styles.frosted, { borderRadius: radius, borderColor }, style]}
    >
      {onMedia ? <View style={styles.tint} /> : null}
      {children}
    </BlurView>
  );
}

const styles = StyleSheet.create({
  frosted: { borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  // The light glyphs would be lost over a photographed sheet of paper.
  tint: { ...StyleSheet.absoluteFill, backgroundColor: MEDIA_GLASS_TINT },
});
