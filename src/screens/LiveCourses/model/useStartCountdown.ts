import { useEffect, useState } from 'react';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { subscribeSeconds } from '@/utils/everySecond';
import { type StartCountdown, toStartCountdown } from './lessonState';

const HOUR_S = 3600;

/** Timers for longer than this ring at once. */
export const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** Whole seconds; -1 from the start on, so that nothing is drawn again after it. */
function secondsUntil(start: number): number {
  const left = start - Date.now();
  return left <= 0 ? -1 : Math.floor(left / 1000);
}

/** Counts down to an instant during the hour before it, and costs nothing earlier. */
export function useStartCountdown(start: number | null): StartCountdown | undefined {
  const [secondsLeft, setSecondsLeft] = useState<number>();

  useEffect(() => {
    if (start === null) return undefined;
    let stop = () => {};
    const arm = () => {
      stop();
      const wait = start - HOUR_S * 1000 - Date.now();
      if (wait > 0) {
        setSecondsLeft(undefined);
        const timer = setTimeout(arm, Math.min(wait, LONGEST_TIMER_MS));
        stop = () => clearTimeout(timer);
        return;
      }
      const count = () => setSecondsLeft(secondsUntil(start));
      count();
      stop = subscribeSeconds(count);
    };
    arm();
    // Timers stand still while the phone sleeps.
    const unsubscribe = subscribeForegroundEdge(arm);
    return () => {
      unsubscribe();
      stop();
      setSecondsLeft(undefined);
    };
  }, [start]);

  return secondsLeft === undefined || secondsLeft >= HOUR_S
    ? undefined
    : toStartCountdown(secondsLeft);
}
