import { CryptoDigestAlgorithm, digestStringAsync, getRandomBytes } from 'expo-crypto';
import {
  firebaseIdentity,
  type ProviderUser,
  requestAppleIdentity,
} from '@/platform/identityProviders';
import { cleanProviderName } from '@/utils/fullNameRules';
import { Logger } from '@/utils/logger';

export type AppleSignIn = {
  /** Of Firebase, for the social exchange. */
  idToken: string;
  fullName: string;
};

const NONCE_LENGTH = 8;

const createNonce = () =>
  Array.from(getRandomBytes(NONCE_LENGTH), (byte) => (byte % 36).toString(36)).join('');

async function keepName(user: ProviderUser, name: string): Promise<void> {
  if (!name || name === user.displayName) return;
  try {
    await user.setDisplayName(name);
    Logger.log('Apple Sign-In: persisted name to Firebase profile');
  } catch (error) {
    Logger.warn('Apple Sign-In: failed to persist displayName:', error);
  }
}

async function requestIdentity(): Promise<AppleSignIn | null> {
  const nonce = createNonce();
  const hashedNonce = await digestStringAsync(CryptoDigestAlgorithm.SHA256, nonce);
  const apple = await requestAppleIdentity(hashedNonce);
  if (!apple.identityToken) {
    Logger.error('Apple Sign-In: No identity token received');
    return null;
  }
  Logger.log('Apple Sign-In successful, got Apple identity token');

  const user = await firebaseIdentity().signInWithApple(apple.identityToken, nonce);
  const profileName = user.displayName;
  const appleName = cleanProviderName(
    [apple.givenName, apple.familyName].filter(Boolean).join(' '),
  );
  // Apple tells the name only once, so it is kept where later sign-ins find it.
  await keepName(user, appleName);
  const idToken = await user.getIdToken();
  Logger.log('Firebase Sign-In successful, got Firebase ID token');
  return { idToken, fullName: appleName || cleanProviderName(profileName) };
}

const appleSignIn = {
  /** Null when the student cancelled or it failed. Never rejects. */
  async signIn(): Promise<AppleSignIn | null> {
    try {
      return await requestIdentity();
    } catch (error) {
      const isCancelled =
        error instanceof Error && 'code' in error && error.code === 'ERR_REQUEST_CANCELED';
      if (isCancelled) Logger.log('Apple Sign-In: Cancelled by user');
      else Logger.error('Apple Sign-In error:', error);
      return null;
    }
  },

  async signOut(): Promise<void> {
    try {
      await firebaseIdentity().signOut();
      Logger.log('Apple Sign-Out successful');
    } catch (error) {
      Logger.error('Apple Sign-Out error:', error);
    }
  },
};

export const useAppleSignIn = () => appleSignIn;
