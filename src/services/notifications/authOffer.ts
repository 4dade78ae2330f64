import { useAuthStore } from '@/api/session/authStore';
import { useNotificationPermissionStore } from '@/services/permissions/notificationPermissionStore';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { endTogether } from '@/utils/signal';
import { reservePriming } from './primingReservations';

let hold: (() => void) | null = null;
let isDeferred = false;

function request(): void {
  useNotificationPermissionStore.getState().requestPriming('auth');
  hold ??= reservePriming();
}

/** Hands over what keeps other steps from the student between the sign-in and its offer. */
export function takeAuthHold(): (() => void) | null {
  const taken = hold;
  hold = null;
  return taken;
}

/** Asks for an offer after each sign-in, though never for a session restored at the start. */
export function offerAfterSignIn(): () => void {
  const stopSession = useAuthStore.subscribe((session, previous) => {
    if (session.isAuthenticated === previous.isAuthenticated) return;
    isDeferred = session.isAuthenticated && usePrimingStore.getState().launchCoverVisible;
    if (session.isAuthenticated && !isDeferred) request();
  });
  const stopCover = usePrimingStore.subscribe((priming, previous) => {
    const isRevealed = previous.launchCoverVisible && !priming.launchCoverVisible;
    if (!isRevealed || !isDeferred) return;
    isDeferred = false;
    request();
  });
  return endTogether(stopSession, stopCover);
}
