import type { ReactNode } from 'react';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { useReduceMotion } from '@/components/ui/systemSettings';

const RISE = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: 12 }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: 280,
  animationTimingFunction: cubicBezier(0.23, 1, 0.32, 1),
  animationFillMode: 'backwards',
} as const;

const NEXT_MS = 35;
const LAST = 8;

interface RiseProps {
  /** Its place among those that come one after the other. */
  order?: number;
  className?: string;
  children: ReactNode;
}

/** A part of a step that comes up as the step opens. */
export function Rise({ order = 0, className, children }: RiseProps) {
  const reduceMotion = useReduceMotion();
  const style = !reduceMotion && { ...RISE, animationDelay: Math.min(order, LAST) * NEXT_MS };
  return (
    <Animated.View className={className} style={style}>
      {children}
    </Animated.View>
  );
}
