import { BlurView } from 'expo-blur';
import { GlassView } from 'expo-glass-effect';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useGlassTier } from '@/components/ui/theme';

interface GlassSurfaceProps {
  radius: number;
  interactive?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Holds controls on glass where the platform has it, else on a card. */
export function GlassSurface({ radius, interactive = false, style, children }: GlassSurfaceProps) {
  const tier = useGlassTier();
  if (tier === 'liquid') {
    return (
      <GlassView
        glassEffectStyle="regular"
        isInteractive={interactive}
        style={[{ borderRadius: radius }, style]}
      >
        {children}
      </GlassView>
    );
  }
  const clipped: StyleProp<ViewStyle> = [{ borderRadius: radius, overflow: 'hidden' }, style];
  return tier === 'blur' ? (
    <BlurView intensity={40} tint="systemUltraThinMaterial" style={clipped}>
      {children}
    </BlurView>
  ) : (
    <View className="border-border bg-card border" style={clipped}>
      {children}
    </View>
  );
}
