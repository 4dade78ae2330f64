import type { ReactNode } from 'react';
import { View } from 'react-native';
import Animated, {
  FadeIn,
  FadeOut,
  LayoutAnimationConfig,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { ACCORDION_DURATION, ACCORDION_EASING } from '@/components/ui/accordion';
import { useReduceMotion } from '@/components/ui/systemSettings';

interface TopicBodyProps {
  /** What the body shows; another one fades in, and the height follows it. */
  bodyKey: string;
  children: ReactNode;
}

/** Lets the content of an open topic turn into another without a jump. */
export function TopicBody({ bodyKey, children }: TopicBodyProps) {
  const reduceMotion = useReduceMotion();
  // Kept off React: a measurement must not draw the list again.
  const height = useSharedValue<number | undefined>(undefined);

  const measure = (measured: number) => {
    const isFirst = height.get() === undefined;
    const timing = { duration: ACCORDION_DURATION, easing: ACCORDION_EASING };
    height.set(isFirst || reduceMotion ? measured : withTiming(measured, timing));
  };
  const frame = useAnimatedStyle(() => ({ height: height.get() }));

  return (
    <Animated.View className="overflow-hidden" style={frame}>
      <View className="shrink-0" onLayout={({ nativeEvent }) => measure(nativeEvent.layout.height)}>
        <LayoutAnimationConfig skipEntering>
          <Animated.View
            key={bodyKey}
            entering={FadeIn.duration(ACCORDION_DURATION)}
            exiting={FadeOut.duration(ACCORDION_DURATION)}
          >
            {children}
          </Animated.View>
        </LayoutAnimationConfig>
      </View>
    </Animated.View>
  );
}
