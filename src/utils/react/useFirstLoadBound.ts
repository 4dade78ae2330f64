import { useEffect } from 'react';
import { useSyncedRef } from './useSyncedRef';

export const FIRST_LOAD_BOUND_MS = 60_000;

interface FirstLoad {
  armed: boolean;
  onExpire: () => void;
  /** A change starts the time anew. */
  cycleKey?: string | number;
}

/** Gives up on a page that neither loads nor fails. */
export function useFirstLoadBound({ armed, onExpire, cycleKey }: FirstLoad): void {
  const latest = useSyncedRef(onExpire);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key says that a new load has begun.
  useEffect(() => {
    if (!armed) return undefined;
    const timer = setTimeout(() => latest.current(), FIRST_LOAD_BOUND_MS);
    return () => clearTimeout(timer);
  }, [armed, cycleKey, latest]);
}
