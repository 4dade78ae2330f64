import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls back each time the value changes, not for the first one. */
export function useDayRolloverReset(value: string, onRollover: () => void): void {
  const seen = useRef(value);
  const reset = useEffectEvent(onRollover);
  useEffect(() => {
    if (seen.current === value) return;
    seen.current = value;
    reset();
  }, [value]);
}
