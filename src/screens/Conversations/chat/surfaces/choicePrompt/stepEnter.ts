import { cubicBezier } from 'react-native-reanimated';

const EASING = cubicBezier(0.23, 1, 0.32, 1);
const FORWARD_MS = 240;
const BACK_MS = 220;
const COUNTER_MS = 140;

/** For what changes in place, as the Back button does. */
export const STEP_TRANSITION = {
  transitionDuration: FORWARD_MS,
  transitionTimingFunction: EASING,
};

export type Direction = 'forward' | 'back';

const fade = { from: { opacity: 0 }, to: { opacity: 1 } };
const fadeAndSlide = (translateX: number) => ({
  from: { opacity: 0, transform: [{ translateX }] },
  to: { opacity: 1, transform: [{ translateX: 0 }] },
});

// Made once: another object would start the animation over.
const fromSide = { forward: fadeAndSlide(8), back: fadeAndSlide(-8) };

interface StepEnter {
  direction: Direction;
  reduceMotion: boolean;
  delayMs: number;
}

/** How a part of a step comes in: from the side that the student goes to. */
export const buildStepEnter = ({ direction, reduceMotion, delayMs }: StepEnter) => ({
  animationName: reduceMotion ? fade : fromSide[direction],
  animationDuration: direction === 'back' ? BACK_MS : FORWARD_MS,
  animationDelay: reduceMotion ? 0 : delayMs,
  animationTimingFunction: EASING,
  animationFillMode: 'backwards' as const,
});

export const COUNTER_ENTER = {
  animationName: fade,
  animationDuration: COUNTER_MS,
  animationTimingFunction: EASING,
};
