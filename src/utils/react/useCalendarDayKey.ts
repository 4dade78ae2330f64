import { useEffect, useState } from 'react';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { localDayKey } from '@/utils/localDayKey';

/** A timer that fires a little early finds the old day and must not fire again at once. */
const MIN_WAIT_MS = 1000;

const currentKey = () =>
  `${localDayKey(new Date())}|${new Intl.DateTimeFormat().resolvedOptions().timeZone}`;

function untilMidnight(): number {
  const now = new Date();
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  return Math.max(MIN_WAIT_MS, midnight.getTime() - now.getTime());
}

/**
 * Today on the device's own calendar, as YYYY-MM-DD, followed by its time zone: what shows dates
 * that depend on the day is drawn again when this changes.
 */
export function useCalendarDayKey(): string {
  const [key, setKey] = useState(currentKey);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(update, untilMidnight());
    };
    const update = () => {
      setKey(currentKey());
      wait();
    };
    wait();
    const unsubscribe = subscribeForegroundEdge(update);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, []);
  return key;
}
