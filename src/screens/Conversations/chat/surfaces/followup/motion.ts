import {
  cubicBezier,
  Easing,
  FadeOut,
  LinearTransition,
  ReduceMotion,
} from 'react-native-reanimated';

const CURVE = [0.23, 1, 0.32, 1] as const;
const EASING = cubicBezier(...CURVE);
const fade = { from: { opacity: 0 }, to: { opacity: 1 } };
const grow = {
  from: { opacity: 0, transform: [{ scale: 0.95 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
};
const rise = {
  from: { opacity: 0, transform: [{ translateY: 6 }] },
  to: { opacity: 1, transform: [{ translateY: 0 }] },
};

export const cardEnter = (reduceMotion: boolean) => ({
  animationName: reduceMotion ? fade : grow,
  animationDuration: 250,
  animationTimingFunction: EASING,
});

/** News that nobody waits for takes a little longer to come in. */
export const contentEnter = (isUrgent: boolean, reduceMotion: boolean) => ({
  animationName: reduceMotion ? fade : rise,
  animationDuration: isUrgent ? 220 : 160,
  animationTimingFunction: EASING,
});

export const LEAVE = FadeOut.duration(100).reduceMotion(ReduceMotion.Never);

/** The card grows and shrinks with its content. */
export const RESIZE = LinearTransition.duration(220).easing(Easing.bezier(...CURVE));
