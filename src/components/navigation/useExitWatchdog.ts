import { useIsFocused } from 'expo-router';
import { useEffect, useMemo, useRef } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

type ExitWatchdog = {
  arm: (ms: number, onStuck: () => void) => void;
  clear: () => void;
};

/**
 * Calls back when a screen is still there some time after it was told to leave. A screen that is
 * covered by another counts as left, unless `whileBlurred` says otherwise.
 */
export function useExitWatchdog({ whileBlurred = false } = {}): ExitWatchdog {
  const isFocused = useIsFocused();
  const counts = isFocused || whileBlurred;
  const latestCounts = useSyncedRef(counts);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const watchdog = useMemo<ExitWatchdog>(() => {
    const clear = () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    };
    return {
      clear,
      arm: (ms, onStuck) => {
        clear();
        timer.current = setTimeout(() => {
          timer.current = undefined;
          if (latestCounts.current) onStuck();
        }, ms);
      },
    };
  }, [latestCounts]);

  useEffect(() => {
    if (!counts) watchdog.clear();
  }, [counts, watchdog]);
  useEffect(() => watchdog.clear, [watchdog]);
  return watchdog;
}
