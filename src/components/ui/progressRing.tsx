import { cva } from 'class-variance-authority';
import Check from 'lucide-react-native/icons/check';
import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import Animated, {
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { useThemePalette } from '@/utils/theme';
import { cn } from './cn';
import { Icon } from './icon';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

const EASING = Easing.bezier(0.23, 1, 0.32, 1);
const SWEEP_MS = 400;

/** The ring is drawn in a box of 24 units, whatever its size. */
const RADIUS = 9;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

const SIZES = {
  sm: { points: 20, strokeWidth: 2.4, check: 'size-3' },
  default: { points: 24, strokeWidth: 2.5, check: 'size-3.5' },
  lg: { points: 32, strokeWidth: 2.25, check: 'size-4.5' },
} as const;

/** The ring's outline, also for a placeholder of the same size. */
export const progressRingVariants = cva('rounded-full', {
  variants: { size: { sm: 'size-5', default: 'size-6', lg: 'size-8' } },
  defaultVariants: { size: 'default' },
});

interface ProgressRingProps extends ViewProps {
  value: number;
  max?: number;
  size?: keyof typeof SIZES | null;
  a11yLabels?: { label?: string };
}

function fractionOf(value: number, max: number): number {
  if (!Number.isFinite(value) || max <= 0) return 0;
  return Math.max(0, Math.min(value / max, 1));
}

/** A small gauge that turns into a check mark once all is done. */
export function ProgressRing({
  value,
  max = 100,
  size,
  a11yLabels,
  className,
  ...props
}: ProgressRingProps) {
  const fraction = fractionOf(value, max);
  const motion = useRingMotion(fraction);
  const { primary } = useThemePalette();
  const { points, strokeWidth, check } = SIZES[size ?? 'default'];
  const label = a11yLabels?.label;
  const circle = { cx: 12, cy: 12, r: RADIUS, fill: 'none', stroke: primary, strokeWidth };

  return (
    <View
      {...(label
        ? ({ accessible: true, role: 'img', 'aria-label': label } as const)
        : { 'aria-hidden': true })}
      className={cn(
        'shrink-0 items-center justify-center',
        progressRingVariants({ size: size ?? 'default' }),
        className,
      )}
      {...props}
    >
      <Animated.View
        className="bg-primary absolute inset-0 rounded-full"
        style={motion.discStyle}
      />
      <Animated.View className="absolute inset-0" style={motion.gaugeStyle}>
        <Svg width={points} height={points} viewBox="0 0 24 24">
          <Circle {...circle} strokeOpacity={0.3} />
          <AnimatedCircle
            {...circle}
            strokeLinecap="round"
            strokeDasharray={[CIRCUMFERENCE, CIRCUMFERENCE]}
            transform="rotate(-90 12 12)"
            animatedProps={motion.arcProps}
          />
        </Svg>
      </Animated.View>
      <Animated.View style={motion.checkStyle}>
        <Icon as={Check} strokeWidth={3} className={cn('text-primary-foreground', check)} />
      </Animated.View>
    </View>
  );
}

function useRingMotion(fraction: number) {
  const isComplete = fraction === 1;
  const progress = useSharedValue(fraction);
  const gauge = useSharedValue(isComplete ? 0 : 1);
  const disc = useSharedValue(isComplete ? 1 : 0);
  const check = useSharedValue(isComplete ? 1 : 0);
  const checkScale = useSharedValue(isComplete ? 1 : 0.75);

  useEffect(() => {
    progress.set(withTiming(fraction, { duration: SWEEP_MS, easing: EASING }));
  }, [fraction, progress]);

  useEffect(() => {
    if (isComplete) {
      gauge.set(withDelay(120, fade(0, 150)));
      disc.set(fade(1, 200));
      check.set(withDelay(100, fade(1, 200)));
      checkScale.set(withTiming(1, { duration: 200, easing: EASING }));
    } else {
      gauge.set(fade(1, 200));
      disc.set(fade(0, 200));
      check.set(fade(0, 150));
      checkScale.set(withTiming(0.75, { duration: 150, easing: EASING }));
    }
  }, [isComplete, gauge, disc, check, checkScale]);

  return {
    arcProps: useAnimatedProps(() => ({
      strokeDashoffset: CIRCUMFERENCE * (1 - progress.get()),
    })),
    gaugeStyle: useOpacityStyle(gauge),
    discStyle: useOpacityStyle(disc),
    checkStyle: useAnimatedStyle(() => ({
      opacity: check.get(),
      transform: [{ scale: checkScale.get() }],
    })),
  };
}

/** Changes of opacity tell that something is done, so they play even with reduced motion. */
const fade = (opacity: number, duration: number) =>
  withTiming(opacity, { duration, easing: EASING, reduceMotion: ReduceMotion.Never });

const useOpacityStyle = (opacity: SharedValue<number>) =>
  useAnimatedStyle(() => ({ opacity: opacity.get() }));
