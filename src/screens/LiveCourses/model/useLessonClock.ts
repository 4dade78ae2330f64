import { useEffect, useState } from 'react';
import { useForeground } from '@/utils/react/useForeground';
import { LONGEST_TIMER_MS } from './useStartCountdown';

/**
 * The time by which an open lesson is judged. It starts when the lesson was read, moves on when the
 * lesson starts or ends and when the student returns to the app, and never goes back.
 */
export function useLessonClock(
  startInstant: number | null,
  endInstant: number | null,
  readAt: number,
): number {
  const [tick, setTick] = useState(readAt);
  const now = Math.max(tick, readAt);

  useEffect(() => {
    const ahead = [startInstant, endInstant].filter((instant) => instant !== null);
    const next = Math.min(...ahead.filter((instant) => instant > now));
    if (next - now > LONGEST_TIMER_MS) return undefined;
    const moveOn = () => setTick((before) => Math.max(before, next, Date.now()));
    const timer = setTimeout(moveOn, next - now);
    return () => clearTimeout(timer);
  }, [startInstant, endInstant, now]);

  useForeground(() => setTick((before) => Math.max(before, Date.now())));
  return now;
}
