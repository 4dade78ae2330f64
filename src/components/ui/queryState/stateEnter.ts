import { FadeIn, ReduceMotion } from 'react-native-reanimated';

/** How a face that replaces another comes in. */
export const stateEnter = () => FadeIn.duration(200).reduceMotion(ReduceMotion.Never);
