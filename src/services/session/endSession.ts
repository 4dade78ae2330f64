import type { QueryClient } from '@tanstack/react-query';
import type { ImperativeRouter } from 'expo-router';
import type { SessionClearReason } from '@/api/session/authStore';
import { firebaseIdentity, googleAccounts } from '@/platform/identityProviders';
import { retirePushToken } from '@/services/notifications/pushRegistration';
import { Logger } from '@/utils/logger';
import { settleWithin } from '@/utils/settleWithin';
import { configureGoogleSignIn, PLAY_SERVICES_CHECK_TIMEOUT_MS } from './googleSignIn';
import { signOutLocally } from './signOutLocally';

const PUSH_TEARDOWN_TIMEOUT_MS = 10_000;

/** A service that fails or hangs must not keep the student signed in. */
async function tryWithin(step: Promise<unknown>, boundMs: number, name: string): Promise<void> {
  try {
    const { timedOut } = await settleWithin(step, boundMs, name);
    if (timedOut) Logger.warn(`${name} did not settle, continuing`);
  } catch (error) {
    Logger.warn(`${name} failed (non-fatal):`, error);
  }
}

/** The whole sign-out of the log-out button, down to the sign-up landing. */
export async function endSession(
  reason: SessionClearReason,
  { queryClient, router }: { queryClient: QueryClient; router: Pick<ImperativeRouter, 'replace'> },
): Promise<void> {
  configureGoogleSignIn();
  await Promise.all([
    tryWithin(googleAccounts.signOut(), PLAY_SERVICES_CHECK_TIMEOUT_MS, 'Google signOut'),
    tryWithin(firebaseIdentity().signOut(), PLAY_SERVICES_CHECK_TIMEOUT_MS, 'Firebase signOut'),
  ]);
  // While the session's token still counts: the server has to forget this device.
  await tryWithin(retirePushToken(), PUSH_TEARDOWN_TIMEOUT_MS, 'Push token teardown');
  await signOutLocally(reason);
  queryClient.clear();
  router.replace('/onboarding');
}
