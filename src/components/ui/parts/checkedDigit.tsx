import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';

const RISE = {
  animationName: {
    '0%': { opacity: 1, transform: [{ translateY: 0 }] },
    '20%': { opacity: 0.4, transform: [{ translateY: -4 }] },
    '40%': { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: 1200,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
} as const;
const NEXT_DIGIT_MS = 90;

interface CheckedDigitProps {
  index: number;
  isChecking: boolean;
  children: ReactNode;
}

/** A digit of a code. While the code is checked, a wave runs through its digits. */
export const CheckedDigit = ({ index, isChecking, children }: CheckedDigitProps) => (
  <Animated.View style={isChecking && { ...RISE, animationDelay: index * NEXT_DIGIT_MS }}>
    {children}
  </Animated.View>
);
