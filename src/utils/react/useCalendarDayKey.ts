import { useEffect, useState } from 'react';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { localDayKey } from '@/utils/localDayKey';

/** A timer that fires a little early finds the old day and must not fire again at once. */
const MIN_WAIT_MS = 1000;

/** A device's clock may be a little ahead, and what is read then is still of the server's old day. */
const BEHIND_MS = 5000;

const now = () => new Date(Date.now() - BEHIND_MS);

const currentKey = () =>
  `${localDayKey(now())}|${new Intl.DateTimeFormat().resolvedOptions().timeZone}`;

function untilMidnight(): number {
  const today = now();
  const midnight = new Date(today.getFullYear(), today.getMonth(), today.getDate() + 1);
  return Math.max(MIN_WAIT_MS, midnight.getTime() - today.getTime());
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
