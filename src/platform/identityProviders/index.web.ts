import { showSystemAlert } from '@/platform/systemAlert';
import { registerTestHandle } from '@/platform/testHandle';
import type {
  GoogleAccounts,
  GoogleFailure,
  GoogleSignInAnswer,
  OpenFirebaseIdentity,
  ProviderUser,
  RequestAppleIdentity,
} from './types';

export type { GoogleFailure, ProviderUser } from './types';

/** The accounts that the chooser offers; the local backend knows them by their address. */
const DISPLAY_NAMES: Record<string, string> = {
  'student@tovrin.test': 'Elif Naz Yıldız',
  'new@tovrin.test': 'Deniz Kaya',
};

const FAILURES: readonly GoogleFailure[] = ['cancelled', 'inProgress', 'playServicesUnavailable'];

/** What the next sign-in comes to without asking: an address, a failure, or any other code. */
let nextOutcome: string | undefined;
let isNextExchangeRefused = false;

registerTestHandle('identityProviders', {
  answerGoogleWith(outcome: string) {
    nextOutcome = outcome;
  },
  refuseNextExchange() {
    isNextExchangeRefused = true;
  },
});

function answerWith(outcome: string): GoogleSignInAnswer {
  if (outcome.includes('@')) return { type: 'success', idToken: outcome };
  throw Object.assign(new Error(`Google sign-in ended with "${outcome}"`), { code: outcome });
}

const askForAccount = () =>
  new Promise<GoogleSignInAnswer>((resolve) => {
    const cancel = () => resolve({ type: 'cancelled' });
    const accounts = Object.keys(DISPLAY_NAMES).map((address) => ({
      text: address,
      onPress: () => resolve(answerWith(address)),
    }));
    showSystemAlert(
      'Choose a Google account',
      'This browser stands in for the accounts of a phone.',
      [...accounts, { text: 'Cancel', style: 'cancel', onPress: cancel }],
      { cancelable: true, onDismiss: cancel },
    );
  });

export const googleAccounts: GoogleAccounts = {
  configure() {},
  async checkPlayServices() {},
  async signIn() {
    const outcome = nextOutcome;
    nextOutcome = undefined;
    return outcome === undefined ? askForAccount() : answerWith(outcome);
  },
  async signOut() {},
  failureOf: (code) => FAILURES.find((failure) => failure === code),
};

export const requestAppleIdentity: RequestAppleIdentity = async () => {
  throw new Error('Browsers have no Apple sign-in');
};

async function signIn(address: string): Promise<ProviderUser> {
  if (isNextExchangeRefused) {
    isNextExchangeRefused = false;
    throw new Error('Firebase refused the credential');
  }
  return {
    displayName: DISPLAY_NAMES[address] ?? null,
    getIdToken: async () => address,
    async setDisplayName() {},
  };
}

export const firebaseIdentity: OpenFirebaseIdentity = () => ({
  signInWithGoogle: signIn,
  signInWithApple: signIn,
  async signOut() {},
});
