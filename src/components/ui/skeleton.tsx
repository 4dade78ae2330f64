import type { ComponentProps } from 'react';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { cn } from './cn';

const PULSE_LEG_MS = 1000;

/** Lets the value swing between where it stands and a half, for as long as it exists. */
function usePulseOpacity(opacity: SharedValue<number>): void {
  useMountEffect(() => {
    opacity.set(withRepeat(withTiming(0.5, { duration: PULSE_LEG_MS }), -1, true));
  });
}

/** The pulsing shape of content that is still loading; the caller's classes give its size. */
export function Skeleton({ className, style, ...props }: ComponentProps<typeof Animated.View>) {
  const opacity = useSharedValue(1);
  usePulseOpacity(opacity);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View
      className={cn('bg-skeleton rounded-md', className)}
      style={[pulse, style]}
      {...props}
    />
  );
}
