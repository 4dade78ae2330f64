import { useRootNavigationState } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** Closes a screen whose subject is not there: once, and as soon as navigation is ready. */
export function useDismissWhenMissing(missing: boolean, dismiss: () => void): void {
  const navigationKey = useRootNavigationState()?.key;
  const latestDismiss = useSyncedRef(dismiss);
  const hasDismissed = useRef(false);

  useEffect(() => {
    if (!missing || !navigationKey || hasDismissed.current) return;
    hasDismissed.current = true;
    latestDismiss.current();
  }, [missing, navigationKey, latestDismiss]);
}
