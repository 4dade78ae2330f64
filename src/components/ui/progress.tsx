import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { cn } from './cn';

interface ProgressProps extends ViewProps {
  /** From 0 to 100. */
  value: number;
  indicatorClassName?: string;
}

const toPercent = (value: number) => Math.max(0, Math.min(value || 0, 100));

/** A bar that springs to how far something has come. */
export function Progress({ value, className, indicatorClassName, ...props }: ProgressProps) {
  const percent = toPercent(value);
  const extent = useSharedValue(percent);

  useEffect(() => {
    extent.set(withSpring(percent, { overshootClamping: true }));
  }, [percent, extent]);

  const indicator = useAnimatedStyle(() => ({ width: `${extent.get()}%` }));
  return (
    <View
      accessible
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      className={cn('bg-primary/20 h-2 w-full overflow-hidden rounded-full', className)}
      {...props}
    >
      <Animated.View
        className={cn('bg-foreground h-full rounded-full', indicatorClassName)}
        style={indicator}
      />
    </View>
  );
}
