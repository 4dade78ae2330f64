import { useEffect } from 'react';
import { useSyncedRef } from './useSyncedRef';

/**
 * Runs the effect for a value that is there, and again only when its key changes: a record that was
 * read anew but says the same starts nothing.
 */
export function useKeyedEffect<Value>(
  value: Value | null,
  keyOf: (value: Value) => string,
  effect: (value: Value) => (() => void) | undefined,
): void {
  const key = value === null ? null : keyOf(value);
  const latest = useSyncedRef({ value, effect });
  useEffect(() => {
    const { value: current, effect: run } = latest.current;
    return key === null || current === null ? undefined : run(current);
  }, [key, latest]);
}
