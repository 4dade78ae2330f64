import { firebaseIdentity } from '@/platform/identityProviders';
import { Logger } from '@/utils/logger';
import {
  acquireGoogleIdToken,
  captureGoogleSignInError,
  configureGoogleSignIn,
  forgetGoogleSession,
  type GoogleSignInFailure,
} from './googleSignIn';

/** Beside the app's own instance, whose signed-in student it leaves alone. */
const INSTANCE = 'coachingJoinAccount';

export type JoinAccountTokenResult = { firebaseToken: string } | { reason: GoogleSignInFailure };

async function exchange(googleIdToken: string): Promise<JoinAccountTokenResult> {
  const identity = firebaseIdentity(INSTANCE);
  try {
    const user = await identity.signInWithGoogle(googleIdToken);
    const firebaseToken = await user.getIdToken();
    Logger.log('Join-account link: minted Firebase token on secondary app');
    return { firebaseToken };
  } catch (error) {
    captureGoogleSignInError(error, 'joinAccountExchange');
    Logger.error('Join-account link: Firebase exchange failed', error);
    return { reason: 'unknown' };
  } finally {
    await identity.signOut().catch((error: unknown) => {
      Logger.error('Join-account link: secondary sign-out failed', error);
    });
  }
}

/**
 * Lets the student choose the Google account with which they join their sessions, and gives a token
 * that proves it to the server. Never rejects.
 */
export async function acquireJoinAccountToken(): Promise<JoinAccountTokenResult> {
  configureGoogleSignIn();
  await forgetGoogleSession();
  const google = await acquireGoogleIdToken();
  return 'reason' in google ? google : exchange(google.idToken);
}
