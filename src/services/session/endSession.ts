import type { QueryClient } from '@tanstack/react-query';
import type { ImperativeRouter } from 'expo-router';
import type { SessionClearReason } from '@/api/session/authStore';
import { firebaseIdentity, googleAccounts } from '@/platform/identityProviders';
import { configureGoogleSignIn, PLAY_SERVICES_CHECK_TIMEOUT_MS } from './googleSignIn';
import { signOutLocally } from './signOutLocally';
import { tryWithin } from './tryWithin';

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
  await signOutLocally(reason);
  queryClient.clear();
  router.replace('/onboarding');
}
