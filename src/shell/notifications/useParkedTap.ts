import { usePathname, useRootNavigationState } from 'expo-router';
import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { useNavigationLockHeld } from '@/data/app/navigationLockStore';
import { usePushIntentStore } from '@/services/links/pushIntentStore';
import {
  selectLaunchInterstitialClear,
  usePrimingStore,
} from '@/services/permissions/primingStore';
import { isTabRootDestination } from '@/shell/tabs/tabRoutes';
import { useTabConfigReady } from '@/shell/tabs/useTabConfigReady';
import { openDestination } from './openDestination';

/** Opens what a tapped notification leads to, as soon as nothing else is in front of the student. */
export function useParkedTap(): void {
  const parked = usePushIntentStore((state) => state.pending);
  const isNavigatorReady = useRootNavigationState()?.key !== undefined;
  const isHydrated = useAuthStore((state) => state.isHydrated);
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isClear = usePrimingStore(selectLaunchInterstitialClear);
  const isBusy = useNavigationLockHeld();
  const isTabConfigReady = useTabConfigReady();
  const pathname = usePathname();

  useEffect(() => {
    if (!parked || !isNavigatorReady || !isHydrated || !isClear || isBusy) return;
    const needsTabs = 'pathname' in parked && isTabRootDestination(parked);
    if (needsTabs && !isTabConfigReady) return;
    const destination = usePushIntentStore.getState().consume();
    // Not kept for a later sign-in: it may be another student's.
    if (destination && isSignedIn) openDestination(destination, pathname);
  }, [
    parked,
    isNavigatorReady,
    isHydrated,
    isSignedIn,
    isClear,
    isBusy,
    isTabConfigReady,
    pathname,
  ]);
}
