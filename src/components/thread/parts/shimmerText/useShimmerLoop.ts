import { useEffect } from 'react';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

/** The width of the light that sweeps across a text. */
export const SHIMMER_WIDTH = 120;

const SWEEP = { duration: 1500, easing: Easing.linear };

/** Runs the value from where it stands across the text, again and again, while its view exists. */
export function useShimmerLoop(offset: SharedValue<number>): void {
  useEffect(() => {
    offset.set(withRepeat(withTiming(2 * SHIMMER_WIDTH, SWEEP), -1));
    return () => cancelAnimation(offset);
  }, [offset]);
}
