import {
  Easing,
  type EasingFunction,
  type EasingFunctionFactory,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useMountEffect } from '@/utils/react/useMountEffect';

type EnterOptions = {
  duration?: number;
  delay?: number;
  initialOpacity?: number;
  /** In points below the place where the content comes to rest. */
  initialTranslateY?: number;
  easing?: EasingFunction | EasingFunctionFactory;
};

/** Fades content in from below, once. */
export function useEnterAnimation({
  duration = 400,
  delay = 0,
  initialOpacity = 0,
  initialTranslateY = 20,
  easing = Easing.in(Easing.ease),
}: EnterOptions = {}) {
  const opacity = useSharedValue(initialOpacity);
  const translateY = useSharedValue(initialTranslateY);
  useMountEffect(() => {
    const enter = () => {
      opacity.value = withTiming(1, { duration, easing });
      translateY.value = withTiming(0, { duration, easing });
    };
    if (delay === 0) return enter();
    const timer = setTimeout(enter, delay);
    return () => clearTimeout(timer);
  });
  return { opacity, translateY };
}
