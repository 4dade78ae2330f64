import { firebaseIdentity } from '@/platform/identityProviders';
import { Logger } from '@/utils/logger';
import {
  acquireGoogleIdToken,
  captureGoogleSignInError,
  configureGoogleSignIn,
  forgetGoogleSession,
  type GoogleSignInFailure,
} from './googleSignIn';

export type GoogleIdentity = {
  /** Of Firebase, for the social exchange. */
  idToken: string;
  displayName: string | null;
};

const googleSignIn = {
  /** Never rejects. */
  async signIn(): Promise<GoogleIdentity | { reason: GoogleSignInFailure }> {
    configureGoogleSignIn();
    const google = await acquireGoogleIdToken();
    if ('reason' in google) return google;
    try {
      const user = await firebaseIdentity().signInWithGoogle(google.idToken);
      const idToken = await user.getIdToken();
      Logger.log('Firebase Sign-In successful, got Firebase ID token');
      return { idToken, displayName: user.displayName };
    } catch (error) {
      Logger.error(`Google Sign-In unknown error: ${error}`);
      captureGoogleSignInError(error, 'unknown');
      return { reason: 'unknown' };
    }
  },

  async signOut(): Promise<void> {
    configureGoogleSignIn();
    await forgetGoogleSession();
  },
};

export const useGoogleSignIn = () => googleSignIn;
