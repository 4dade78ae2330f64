import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Text } from '@/components/ui/variantText';

const SWEEP_MS = 640;
const VALUE_MS = 240;
const VALUE_RISE = 4;
const EASE_OUT = Easing.bezier(0.23, 1, 0.32, 1);

/** Runs from 0 to 1 while the score is uncovered; a score that isn't news stands at 1. */
export function useSweep(isAnimated: boolean): SharedValue<number> {
  const progress = useSharedValue(isAnimated ? 0 : 1);
  useEffect(() => {
    progress.set(isAnimated ? 0 : 1);
    if (isAnimated) progress.set(withTiming(1, { duration: SWEEP_MS, easing: Easing.linear }));
  }, [isAnimated, progress]);
  return progress;
}

/** Uncovers its content from the start edge on. */
export function RevealSweep({
  progress,
  children,
}: {
  progress: SharedValue<number>;
  children: ReactNode;
}) {
  const [width, setWidth] = useState(0);
  const uncovered = useAnimatedStyle(() => ({ width: width * progress.get() }));
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Animated.View className="overflow-hidden" style={uncovered}>
        <View style={{ width }}>{children}</View>
      </Animated.View>
    </View>
  );
}

interface RevealValueProps {
  isAnimated: boolean;
  /** How much of the sweep has passed when the value comes in. */
  share: number;
  children: ReactNode;
}

export function RevealValue({ isAnimated, share, children }: RevealValueProps) {
  const presence = useSharedValue(isAnimated ? 0 : 1);
  useEffect(() => {
    presence.set(isAnimated ? 0 : 1);
    if (!isAnimated) return;
    const arrival = withTiming(1, { duration: VALUE_MS, easing: EASE_OUT });
    presence.set(withDelay(SWEEP_MS * share, arrival));
  }, [isAnimated, share, presence]);
  const style = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateY: (1 - presence.get()) * VALUE_RISE }],
  }));
  return (
    <Animated.View style={style}>
      <Text>{children}</Text>
    </Animated.View>
  );
}

interface HeadlineTallyProps {
  progress: SharedValue<number>;
  target: number;
  isCounting: boolean;
}

/** A number that counts up with the sweep. */
export function HeadlineTally({ progress, target, isCounting }: HeadlineTallyProps): string {
  const [shown, setShown] = useState(isCounting ? 0 : target);
  useAnimatedReaction(
    // An animation's first frame can lie before its start.
    () => (isCounting ? Math.round(Math.max(0, progress.get()) * target) : target),
    (next, previous) => {
      if (next !== previous) scheduleOnRN(setShown, next);
    },
    [isCounting, target],
  );
  return String(shown);
}
