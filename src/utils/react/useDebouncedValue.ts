import { useEffect, useState } from 'react';

/** Follows a value once it has rested for so long. */
export function useDebouncedValue<Value extends string | number>(
  value: Value,
  delayMs: number,
): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delayMs);
    return () => clearTimeout(timer);
  }, [value, delayMs]);
  return settled;
}
