import {
  cubicBezier,
  Easing,
  FadeOut,
  LinearTransition,
  ReduceMotion,
} from 'react-native-reanimated';

const CURVE = [0.23, 1, 0.32, 1] as const;

export const EASE_OUT = cubicBezier(...CURVE);
export const fade = { from: { opacity: 0 }, to: { opacity: 1 } };

const rise = {
  from: { opacity: 0, transform: [{ translateY: 6 }] },
  to: { opacity: 1, transform: [{ translateY: 0 }] },
};

/** How new content comes into a card. News that somebody waits for takes a little longer. */
export const contentEnter = (isNews: boolean, reduceMotion: boolean) => ({
  animationName: reduceMotion ? fade : rise,
  animationDuration: isNews ? 220 : 160,
  animationTimingFunction: EASE_OUT,
});

export const LEAVE = FadeOut.duration(100).reduceMotion(ReduceMotion.Never);

/** The card grows and shrinks with its content. */
export const RESIZE = LinearTransition.duration(220).easing(Easing.bezier(...CURVE));
