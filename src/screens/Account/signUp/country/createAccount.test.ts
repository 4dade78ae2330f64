import { ApiError } from '@/api/ApiError';
import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { json, startFakeServer } from '@/api/testing/fakeServer';
import { createUser } from '@/data/account/newAccount';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { createAccount } from './createAccount';

const COUNTRY = { id: 7, education_template: { id: 1, levels: [] } };
const refusal = (status: number, key?: string) =>
  new ApiError(status, 'Refused', undefined, undefined, key);

let server: ReturnType<typeof startFakeServer>;
const signUp = useOnboardingStore.getState;

beforeEach(() => {
  server = startFakeServer();
  for (const code of ['TR', 'AE']) server.on(`/api/country/v1/${code}`, () => json(200, COUNTRY));
  signUp().resetOnboarding();
  signUp().setName('Abc Def');
  useAuthStore.setState({ accountState: null });
});
afterEach(() => queryClient.clear());

test('the name is taken over as the server writes it', async () => {
  const create = jest.fn(async () => ({ first_name: ' Abc ', last_name: 'DEF' }));
  expect(await createAccount('TR', create)).toBeNull();
  expect(create.mock.calls).toEqual([[{ full_name: 'Abc Def', country_id: 7 }]]);
  expect(signUp()).toMatchObject({
    name: 'Abc DEF',
    firstName: 'Abc',
    selectedCountryId: 7,
    accountCreatedThisSignUp: true,
  });
});

test.each([
  ['nothing', ''],
  ['a list', '[]'],
  ['odd fields', '{"first_name":7,"last_name":[]}'],
])('an account is made when the server answers with %s', async (_, body) => {
  server.on('/api/user/v1', () => new Response(body, { status: 201 }));
  expect(await createAccount('TR', createUser)).toBeNull();
  expect(signUp()).toMatchObject({ name: 'Abc Def', accountCreatedThisSignUp: true });
});

test('a country that the server does not know is told apart from a failure', async () => {
  server.on('/api/country/v1/DE', () => json(404, {}));
  const create = jest.fn();
  expect(await createAccount('DE', create)).toEqual({ kind: 'unknownCountry' });
  expect(create).not.toHaveBeenCalled();
});

test.each([
  [refusal(500), { kind: 'retry' }],
  [refusal(408), { kind: 'retry' }],
  [refusal(400, 'surname_too_long'), { kind: 'nameRefused', violation: 'surname_too_long' }],
  [refusal(400, 'disposable_email'), { messageKey: 'v3.onboarding.error.disposableEmail' }],
  // Nobody has an account for this sign-in, so what stands in the way is another's.
  [refusal(409, 'phone_already_exists'), { messageKey: 'v3.onboarding.error.phoneTaken' }],
  [refusal(409, 'constructor'), { messageKey: 'v3.onboarding.error.identityTaken' }],
])('%o means %o', async (error, failure) => {
  expect(await createAccount('TR', () => Promise.reject(error))).toMatchObject(failure);
  expect(signUp().accountCreatedThisSignUp).toBe(false);
});

test('an account of one’s own is taken over with its name and country', async () => {
  const own = { id: 1, first_name: 'Ece', last_name: 'Ak', country: { id: 2, iso_code: 'AE' } };
  server.on('/api/user/v1/me', () => json(200, own));
  expect(await createAccount('TR', () => Promise.reject(refusal(409)))).toBeNull();
  expect(signUp()).toMatchObject({
    firstName: 'Ece',
    selectedCountryIsoCode: 'AE',
    selectedCountryId: 2,
    accountCreatedThisSignUp: false,
  });
  expect(server.sent('/api/country/v1/AE')).toHaveLength(1);
});
