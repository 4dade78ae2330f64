import { useEffect, useRef } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { useUIStore } from '@/data/app/uiStore';
import { useForegroundConsentRefresh, useVyoConsent } from '@/data/conversations/consent';
import {
  resetNativeDismissClock,
  selectLaunchInterstitialClear,
  usePrimingStore,
} from '@/services/permissions/primingStore';
import { useDeferredVyoDisclaimerPush } from './useDeferredVyoDisclaimerPush';

/** Shows the tutor's disclaimer to whoever is asked for it, and by itself once in a session. */
export function VyoDisclaimerRoutePresenter() {
  const isRequested = useUIStore((state) => state.vyoDisclaimer.isOpen);
  useSessionReminder();
  return isRequested && <RequestedDisclaimer />;
}

/** Is there for as long as one request. */
function RequestedDisclaimer() {
  useDeferredVyoDisclaimerPush();
  return null;
}

/** A student who has not agreed yet is asked once after every start and every sign-in. */
function useSessionReminder(): void {
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isClear = usePrimingStore(selectLaunchInterstitialClear);
  const { consent, resolvedThisSession, refresh } = useVyoConsent();
  useForegroundConsentRefresh(refresh);
  const hasReminded = useRef(false);

  useEffect(() => {
    if (isSignedIn) return;
    hasReminded.current = false;
    resetNativeDismissClock();
  }, [isSignedIn]);

  // What was known from an earlier start may be out of date.
  const isDue = isSignedIn && isClear && resolvedThisSession && consent === 'locked';
  useEffect(() => {
    if (!isDue || hasReminded.current) return;
    hasReminded.current = true;
    useUIStore.getState().openVyoDisclaimer(undefined, undefined, 'session');
  }, [isDue]);
}
