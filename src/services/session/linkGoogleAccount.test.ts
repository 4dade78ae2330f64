/*
 * Checks that a Google account is exchanged for a Firebase token on a separate identity instance,
 * and that the instance is signed out again whether or not the exchange worked. Both platform
 * identities are mocked, so no account or network is involved.
 */
import { firebaseIdentity, googleAccounts } from '@/platform/identityProviders';
import { acquireJoinAccountToken } from './linkGoogleAccount';

jest.mock('@/platform/identityProviders', () => ({
  googleAccounts: {
    configure: jest.fn(),
    checkPlayServices: jest.fn(async () => true),
    signIn: jest.fn(async () => ({ type: 'success', idToken: 'google' })),
    signOut: jest.fn(async () => undefined),
    failureOf: () => undefined,
  },
  firebaseIdentity: jest.fn(),
}));

const signOut = jest.fn(async () => undefined);
const signInWithGoogle = jest.fn();

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations given in the mock factory.
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.mocked(firebaseIdentity).mockReturnValue({
    signInWithGoogle,
    signInWithApple: jest.fn(),
    signOut,
  });
});

test('the account is signed out of its own instance after every exchange', async () => {
  signInWithGoogle.mockResolvedValueOnce({ getIdToken: async () => 'firebase' });
  expect(await acquireJoinAccountToken()).toEqual({ firebaseToken: 'firebase' });
  signInWithGoogle.mockRejectedValueOnce(new Error('refused'));
  // Sign-in and sign-out both fail this time. The sign-out's error must be swallowed, or it would
  // replace the `unknown` result with a rejection.
  signOut.mockRejectedValueOnce(new Error('no network'));
  expect(await acquireJoinAccountToken()).toEqual({ reason: 'unknown' });
  expect(signOut).toHaveBeenCalledTimes(2);
  expect(firebaseIdentity).toHaveBeenCalledWith(expect.any(String));
});

test('without a Google account there is nothing to exchange', async () => {
  jest.mocked(googleAccounts.signIn).mockResolvedValueOnce({ type: 'cancelled' });
  expect(await acquireJoinAccountToken()).toEqual({ reason: 'cancelled' });
  // The cancelled choice is returned as it is, before an instance is even asked for.
  expect(firebaseIdentity).not.toHaveBeenCalled();
});
