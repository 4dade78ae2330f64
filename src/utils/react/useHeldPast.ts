import { useEffect, useState } from 'react';

/** How long reading something again must last before the student is told of it. */
export const REFRESH_COPY_DELAY_MS = 300;

/** True once the flag has stayed true for so long without a break; false as soon as it drops. */
export function useHeldPast(flag: boolean, delayMs: number): boolean {
  const [isPast, setIsPast] = useState(false);
  useEffect(() => {
    if (!flag) return undefined;
    const timer = setTimeout(() => setIsPast(true), delayMs);
    return () => {
      clearTimeout(timer);
      setIsPast(false);
    };
  }, [flag, delayMs]);
  return flag && isPast;
}
