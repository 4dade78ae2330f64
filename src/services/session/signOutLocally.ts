import { type SessionClearReason, useAuthStore } from '@/api/session/authStore';
import { retirePushToken } from '@/services/notifications/pushRegistration';
import { endServerSession } from './endServerSession';
import { tryWithin } from './tryWithin';

const PUSH_TEARDOWN_TIMEOUT_MS = 2000;

/**
 * Ends the session and removes what the student has left on this device. An account state stays:
 * whoever leaves its screen clears it.
 */
export async function signOutLocally(reason: SessionClearReason): Promise<void> {
  // While the session's token still counts: the server has to forget this device.
  await tryWithin(retirePushToken(), PUSH_TEARDOWN_TIMEOUT_MS, 'Push token teardown');
  endServerSession();
  await useAuthStore.getState().clearAuth(reason);
}
