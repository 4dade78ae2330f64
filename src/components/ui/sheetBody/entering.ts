import { Easing, Keyframe, ReduceMotion } from 'react-native-reanimated';

const SLIDE_MS = 150;
const SLIDE_POINTS = 6;

/** The small slide up into place with which the content of a sheet appears. */
export const makeSheetBodyEntering = (reduced: boolean) =>
  new Keyframe({
    from: { transform: [{ translateY: reduced ? 0 : SLIDE_POINTS }] },
    to: { transform: [{ translateY: 0 }], easing: Easing.inOut(Easing.quad) },
  })
    .duration(SLIDE_MS)
    .reduceMotion(ReduceMotion.Never);
