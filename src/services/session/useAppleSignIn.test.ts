import { firebaseIdentity, requestAppleIdentity } from '@/platform/identityProviders';
import { useAppleSignIn } from './useAppleSignIn';

jest.mock('@/platform/identityProviders', () => ({
  requestAppleIdentity: jest.fn(),
  firebaseIdentity: jest.fn(),
}));
jest.mock('expo-crypto', () => ({
  ...jest.requireActual('expo-crypto'),
  getRandomBytes: (length: number) => new Uint8Array(length).fill(35),
  digestStringAsync: async (_algorithm: string, text: string) => `digest of ${text}`,
}));

const apple = jest.mocked(requestAppleIdentity);
const setDisplayName = jest.fn();

function answerWith(displayName: string | null) {
  const user = { displayName, getIdToken: async () => 'firebase-token', setDisplayName };
  const signInWithApple = jest.fn().mockResolvedValue(user);
  jest.mocked(firebaseIdentity).mockReturnValue({
    signInWithApple,
    signInWithGoogle: jest.fn(),
    signOut: jest.fn(),
  });
  return signInWithApple;
}

beforeEach(() => setDisplayName.mockReset());

test.each([
  ['a first sign-in', { givenName: 'Deniz', familyName: 'Kaya 🌊' }, null, 'Deniz Kaya', true],
  [
    'a name that is known',
    { givenName: 'Deniz', familyName: 'Kaya' },
    'Deniz Kaya',
    'Deniz Kaya',
    false,
  ],
  ['a later sign-in', {}, ' Deniz  Kaya', 'Deniz Kaya', false],
  ['nobody’s name', {}, null, '', false],
])('%s', async (_, name, displayName, fullName, isKept) => {
  const signInWithApple = answerWith(displayName);
  apple.mockResolvedValue({ identityToken: 'apple-token', ...name });
  setDisplayName.mockRejectedValue(new Error('No connection'));

  expect(await useAppleSignIn().signIn()).toEqual({ idToken: 'firebase-token', fullName });
  expect(apple).toHaveBeenCalledWith('digest of zzzzzzzz');
  expect(signInWithApple).toHaveBeenCalledWith('apple-token', 'zzzzzzzz');
  expect(setDisplayName).toHaveBeenCalledTimes(isKept ? 1 : 0);
});

test.each([
  () => apple.mockResolvedValue({ identityToken: null }),
  () => apple.mockRejectedValue(Object.assign(new Error(), { code: 'ERR_REQUEST_CANCELED' })),
])('without an identity there is no sign-in', async (arrange) => {
  answerWith(null);
  arrange();
  expect(await useAppleSignIn().signIn()).toBeNull();
});
