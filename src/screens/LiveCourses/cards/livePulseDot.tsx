import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/components/ui/systemSettings';

const HALF_CYCLE = { duration: 1000, easing: Easing.bezier(0.4, 0, 0.6, 1) };

/** The beat of a lesson that is on: a halo that swells and fades, and comes back. */
export function LivePulseDot({ size }: { size: number }) {
  const isStill = useReduceMotion();
  const beat = useSharedValue(0);

  useEffect(() => {
    if (isStill) return undefined;
    beat.set(withRepeat(withTiming(1, HALF_CYCLE), -1, true));
    return () => {
      cancelAnimation(beat);
      beat.set(0);
    };
  }, [beat, isStill]);

  const halo = useAnimatedStyle(() => ({
    opacity: 0.75 * (1 - beat.get()),
    transform: [{ scale: 1 + 0.75 * beat.get() }],
  }));
  return (
    <View pointerEvents="none" style={{ width: size, height: size }}>
      <Animated.View style={halo} className="absolute inset-0 rounded-full bg-white/80" />
      <View className="size-full rounded-full bg-white" />
    </View>
  );
}
