import { useRootNavigationState, useSegments } from 'expo-router';
import { useEffect, useState } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { readPermission } from '@/services/permissions';
import {
  type NotificationPrimingTrigger,
  useNotificationPermissionStore,
} from '@/services/permissions/notificationPermissionStore';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { endTogether } from '@/utils/signal';
import { offerAfterSignIn, takeAuthHold } from './authOffer';
import { considerOffer } from './notificationOffer';
import { onNotificationPermissionGranted } from './permissionBus';
import { isReservedByOthers, reservePriming } from './primingReservations';

/** After a sign-in the profile comes first, but not for longer than this. */
const PROFILE_WAIT_MS = 42_000;

/** With the permission granted, earlier offers no longer count. */
function resetOffersOnGrant(): () => void {
  const { resetOffers } = useNotificationPermissionStore.getState();
  const check = async () => {
    if ((await readPermission('notifications')) === 'granted') resetOffers();
  };
  void check();
  return endTogether(subscribeForegroundEdge(check), onNotificationPermissionGranted(resetOffers));
}

function useAwaitsProfile(trigger: NotificationPrimingTrigger | false): boolean {
  const { isLoading } = useStudentProfile();
  const hasStudentId = useAuthStore((state) => state.studentUserId !== null);
  const isWaiting = trigger === 'auth' && isLoading && !hasStudentId;
  const [isSpent, setIsSpent] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setIsSpent(true), PROFILE_WAIT_MS);
    return () => {
      clearTimeout(timer);
      setIsSpent(false);
    };
  }, [isWaiting]);
  return isWaiting && !isSpent;
}

let isEvaluating = false;

/** Holds the place for the offer; true when another request has come in by its end. */
async function evaluate(trigger: NotificationPrimingTrigger): Promise<boolean> {
  isEvaluating = true;
  const release = takeAuthHold() ?? reservePriming();
  let wasRead = true;
  try {
    wasRead = await considerOffer(trigger);
  } catch (error) {
    Logger.error('[useNotificationPriming] offer failed', error);
  }
  isEvaluating = false;
  release();
  return wasRead && useNotificationPermissionStore.getState().pendingPrimingTrigger !== false;
}

/** Offers notifications at the moments when a student sees what they are good for. */
export function useNotificationPriming(): void {
  useMountEffect(offerAfterSignIn);
  useMountEffect(resetOffersOnGrant);

  const trigger = useNotificationPermissionStore((state) => state.pendingPrimingTrigger);
  const [area] = useSegments();
  // A sheet opened before the landing has led on would have nothing to return to.
  const isLanded = useRootNavigationState()?.key !== undefined && area === '(app)';
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isOccupied = usePrimingStore(
    (state) => state.pending !== null || state.launchCoverVisible || isReservedByOthers(state),
  );
  const awaitsProfile = useAwaitsProfile(trigger);
  const [round, setRound] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round considers what came in during the last
  useEffect(() => {
    if (!isSignedIn || trigger !== 'auth') takeAuthHold()?.();
    if (!trigger) return;
    if (!isSignedIn) {
      useNotificationPermissionStore.getState().clearPriming();
      return;
    }
    if (isEvaluating || awaitsProfile || isOccupied || !isLanded) return;
    evaluate(trigger).then((hasMore) => {
      if (hasMore) setRound((count) => count + 1);
    });
  }, [trigger, isLanded, isSignedIn, isOccupied, awaitsProfile, round]);
}
