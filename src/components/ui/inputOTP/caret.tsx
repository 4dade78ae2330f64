import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useReduceMotion } from '../systemSettings';

const BLINK = {
  animationName: {
    '0%': { opacity: 1 },
    '20%': { opacity: 0 },
    '50%': { opacity: 0 },
    '70%': { opacity: 1 },
    '100%': { opacity: 1 },
  },
  animationDuration: 1250,
  animationTimingFunction: 'ease-out',
  animationIterationCount: 'infinite',
} as const;

/** Stands in for the caret of the invisible field. */
export function Caret() {
  const reduceMotion = useReduceMotion();
  return (
    <View className="pointer-events-none absolute inset-0 items-center justify-center">
      <Animated.View className="bg-foreground h-4 w-px" style={!reduceMotion && BLINK} />
    </View>
  );
}
