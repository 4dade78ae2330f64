import { useEffect, useState } from 'react';
import { asObject, asText } from '@/utils/jsonObject';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "0:59", or "1:02:05" from an hour on; never below zero. */
export function formatRemaining(milliseconds: number): string {
  const left = Math.max(0, Math.trunc(milliseconds / 1000));
  const hours = Math.trunc(left / 3600);
  const minutes = Math.trunc((left % 3600) / 60);
  const seconds = twoDigits(left % 60);
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${seconds}` : `${minutes}:${seconds}`;
}

/** The time that a live session has left, second by second; empty for one without an end. */
export function useLiveSessionRemaining(endsAt: string | null | undefined): string {
  const end = Date.parse(endsAt ?? '');
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (Number.isNaN(end)) return;
    setNow(Date.now());
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [end]);
  return Number.isNaN(end) ? '' : formatRemaining(end - now);
}

/** When the live session ends, as the server says in the slot's component. */
export const sessionEndOf = (params: unknown) => asText(asObject(params)?.session_ends_at);
