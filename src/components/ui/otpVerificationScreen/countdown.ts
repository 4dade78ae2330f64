import { useEffect, useState } from 'react';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { twoDigits } from '@/utils/twoDigits';

/** Whole seconds until the deadline; 0 when it has passed or is no time at all. */
export function secondsUntilResend(deadline: number, now: number): number {
  return Number.isFinite(deadline) ? Math.max(0, Math.ceil((deadline - now) / 1000)) : 0;
}

export const formatCountdown = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

const countTo = (deadline: number) => ({
  deadline,
  seconds: secondsUntilResend(deadline, Date.now()),
});

/** Counts down to the deadline. */
export function useSecondsUntil(deadline: number): number {
  const [count, setCount] = useState(() => countTo(deadline));
  if (!Object.is(count.deadline, deadline)) setCount(countTo(deadline));

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const read = () => {
      clearTimeout(timer);
      setCount(countTo(deadline));
      const left = deadline - Date.now();
      // The next reading falls where the shown second changes.
      if (Number.isFinite(left) && left > 0) timer = setTimeout(read, left % 1000 || 1000);
    };
    read();
    const unsubscribe = subscribeForegroundEdge(read);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [deadline]);

  return count.seconds;
}
