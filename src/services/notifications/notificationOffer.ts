import { useAuthStore } from '@/api/session/authStore';
import {
  ensurePermission,
  PERMISSION_PRIMING_OFFERED,
  readPermission,
  reportPriming,
} from '@/services/permissions';
import {
  MAX_UNPROMPTED_OFFERS,
  type NotificationPrimingTrigger,
  useNotificationPermissionStore,
} from '@/services/permissions/notificationPermissionStore';
import { getNativeDismissAt, SHEET_DISMISS_SETTLE_MS } from '@/services/permissions/primingStore';
import { Logger } from '@/utils/logger';
import { runAfterIdle } from '@/utils/runAfterIdle';
import { onNotificationPermissionGranted } from './permissionBus';

/** Tells one run of the app from another. */
const primingSessionId = `${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;

/** Whether the app may offer notifications without having been asked. */
export function mayOffer(
  trigger: NotificationPrimingTrigger,
  offersUsed: number,
  lastOfferSessionId: string | null,
  offerRestored: boolean,
  sessionId = primingSessionId,
): boolean {
  if (offersUsed >= MAX_UNPROMPTED_OFFERS) return false;
  return trigger === 'auth' ? offersUsed === 0 || offerRestored : lastOfferSessionId !== sessionId;
}

const isSignedIn = () => useAuthStore.getState().isAuthenticated;

/** Lets a sheet that has just closed be gone; false when the student has signed out meanwhile. */
async function waitOutNativeDismiss(): Promise<boolean> {
  const dismissedAt = getNativeDismissAt() ?? Number.NEGATIVE_INFINITY;
  const rest = dismissedAt + SHEET_DISMISS_SETTLE_MS - Date.now();
  if (rest <= 0) return true;
  await new Promise<void>((resolve) => runAfterIdle(resolve));
  await new Promise((resolve) => setTimeout(resolve, rest));
  return isSignedIn();
}

async function offer(trigger: NotificationPrimingTrigger): Promise<void> {
  const { recordOffer, resetOffers } = useNotificationPermissionStore.getState();
  let isGranted = false;
  let isSheetClosing = false;
  const stopListening = onNotificationPermissionGranted(() => {
    isGranted = true;
  });
  try {
    if (!(await waitOutNativeDismiss())) return;
    isSheetClosing = true;
    await ensurePermission('notifications', trigger);
    recordOffer(primingSessionId);
    // The messaging service may learn of the grant later than the system announces it.
    isGranted = (await readPermission('notifications')) === 'granted' || isGranted;
    if (isGranted) resetOffers();
  } finally {
    stopListening();
    if (isSheetClosing && !isGranted) await waitOutNativeDismiss();
  }
}

/** Makes the requested offer if one is due; false when the permission could not be read. */
export async function considerOffer(trigger: NotificationPrimingTrigger): Promise<boolean> {
  const permission = await readPermission('notifications');
  const record = useNotificationPermissionStore.getState();
  if (!isSignedIn() || record.pendingPrimingTrigger !== trigger) return true;
  if (permission === 'unknown') {
    Logger.warn('[useNotificationPriming] permission read failed');
    return false;
  }
  record.clearPriming();
  const { offersUsed, lastOfferSessionId, offerRestored } = record;
  const isDue = mayOffer(trigger, offersUsed, lastOfferSessionId, offerRestored);
  if (permission === 'requestable' && isDue) {
    await offer(trigger);
    return true;
  }
  reportPriming(PERMISSION_PRIMING_OFFERED, { permission: 'notifications', entry_point: trigger });
  if (permission === 'granted') record.resetOffers();
  return true;
}
