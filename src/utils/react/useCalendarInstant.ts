import { useEffect, useState, useSyncExternalStore } from 'react';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useForeground } from './useForeground';

const TICK_MS = 60_000;

/** The given instant, or one of the device that is read again every minute. */
export function useTickingNow(now?: Date | null): Date {
  const [ticked, setTicked] = useState(() => new Date());
  useEffect(() => {
    if (now) return undefined;
    const timer = setInterval(() => setTicked(new Date()), TICK_MS);
    return () => clearInterval(timer);
  }, [now]);
  return now ?? ticked;
}

/** The present, read again every minute and on every return to the app. */
export function useCalendarInstant(): Date {
  const ticking = useTickingNow();
  const [returnedAt, setReturnedAt] = useState(ticking);
  useForeground(() => setReturnedAt(new Date()));
  const hasReturnedSince = returnedAt > ticking;
  return hasReturnedSince ? returnedAt : ticking;
}

function subscribeMinutes(onTick: () => void): () => void {
  const timer = setInterval(onTick, TICK_MS);
  const unsubscribe = subscribeForegroundEdge(onTick);
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}

/** What the present means to a screen that is only drawn again when that changes, such as a day. */
export const useReadingOfNow = (read: (now: Date) => string): string =>
  useSyncExternalStore(subscribeMinutes, () => read(new Date()));
