import { useEffect, useRef } from 'react';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/**
 * Ends a half-made session when its screen goes away, by whatever means. Returns the disarm
 * function for ways out that take the session along; it holds until `isArmed` changes.
 */
export function useClearAuthOnLeave(isArmed: boolean, clear: () => unknown): () => void {
  const latestClear = useSyncedRef(clear);
  const armed = useRef(false);

  useEffect(() => {
    armed.current = isArmed;
  }, [isArmed]);

  // A browser's own back button takes the screen away without any event of the navigator.
  useMountEffect(() => () => {
    if (armed.current) latestClear.current();
  });

  return () => {
    armed.current = false;
  };
}
