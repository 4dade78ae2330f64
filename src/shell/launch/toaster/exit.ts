import { Easing, Keyframe } from 'react-native-reanimated';
import { TOAST_EXIT_MS } from '@/components/ui/Toast';

const EXIT_TRAVEL = 150;

export const exit = new Keyframe({
  from: { opacity: 1, transform: [{ translateY: 0 }] },
  to: {
    opacity: 0,
    transform: [{ translateY: EXIT_TRAVEL }],
    easing: Easing.bezier(0.23, 1, 0.32, 1),
  },
}).duration(TOAST_EXIT_MS);
