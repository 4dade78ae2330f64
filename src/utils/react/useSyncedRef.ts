import { type RefObject, useLayoutEffect, useRef } from 'react';

/**
 * A box that holds the latest committed value, so that a long-lived subscription can read it
 * without subscribing again.
 */
export function useSyncedRef<T>(value: T, initialValue: T = value): RefObject<T> {
  const ref = useRef(initialValue);
  useLayoutEffect(() => {
    ref.current = value;
  }, [value]);
  return ref;
}
