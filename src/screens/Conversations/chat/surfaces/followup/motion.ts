import { EASE_OUT, fade } from '@/components/ui/contentMotion';

const grow = {
  from: { opacity: 0, transform: [{ scale: 0.95 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
};

export const cardEnter = (reduceMotion: boolean) => ({
  animationName: reduceMotion ? fade : grow,
  animationDuration: 250,
  animationTimingFunction: EASE_OUT,
});
