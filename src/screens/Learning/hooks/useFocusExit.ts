import { useEffect, useRef } from 'react';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** Tells when the student leaves a screen, for good or for another one, and when they come back. */
export function useFocusExit(isActive: boolean, leave: () => void, stay: () => void): void {
  const latest = useSyncedRef({ leave, stay });
  const wasActive = useRef(isActive);

  useEffect(() => {
    if (isActive === wasActive.current) return;
    wasActive.current = isActive;
    latest.current[isActive ? 'stay' : 'leave']();
  }, [isActive, latest]);

  // A screen that is taken away never hears that it has lost the focus.
  useMountEffect(() => () => {
    if (wasActive.current) latest.current.leave();
  });
}
