import { useEffect, useRef } from 'react';
import {
  cancelAnimation,
  ReduceMotion,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/components/ui/systemSettings';
import type { VideoDockState } from '@/data/videoDock/videoDockStore';
import { DOCK_LIFT_MS, REDUCED_MOTION_DIP_MS, SETTLE_SPRING } from './geometry';

/** The room below the screens on its way to `target`; with `place` it is there at once. */
export function useDockLift(target: number, { place = false }: { place?: boolean } = {}) {
  const lift = useSharedValue(target);
  const reduceMotion = useReduceMotion();

  useEffect(() => {
    const isInstant = place || reduceMotion;
    lift.set(isInstant ? target : withTiming(target, { duration: DOCK_LIFT_MS }));
  }, [lift, target, place, reduceMotion]);
  useEffect(() => () => cancelAnimation(lift), [lift]);

  return lift;
}

// The dip stands in for motion, so it must play when the system asks for less of it.
const dip = { duration: REDUCED_MOTION_DIP_MS / 2, reduceMotion: ReduceMotion.Never };

/** Moves the video between its slot (`progress` 0) and the dock (1). */
export function useDockTransition(mode: VideoDockState['mode']) {
  const target = mode === 'docked' ? 1 : 0;
  const progress = useSharedValue(target);
  const opacity = useSharedValue(1);
  const dismissY = useSharedValue(0);
  const reduceMotion = useReduceMotion();
  const lastTarget = useRef(target);

  useEffect(() => {
    if (mode === 'hidden') return;
    const isMoving = target !== lastTarget.current;
    lastTarget.current = target;
    dismissY.set(0);
    progress.set(reduceMotion ? target : withSpring(target, SETTLE_SPRING));
    opacity.set(
      reduceMotion && isMoving ? withSequence(withTiming(0, dip), withTiming(1, dip)) : 1,
    );
  }, [mode, target, reduceMotion, progress, opacity, dismissY]);

  useEffect(() => {
    return () => {
      for (const value of [progress, opacity, dismissY]) cancelAnimation(value);
    };
  }, [progress, opacity, dismissY]);

  return { progress, opacity, dismissY, reduceMotion };
}
