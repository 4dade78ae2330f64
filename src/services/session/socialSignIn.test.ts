/*
 * Drives the steps after a social sign-in against a fake server and checks where the student ends
 * up: home, the account's state, sign-up, or a failure notice. The auth and UI stores are the real
 * ones and are shared by all tests, so each test starts by resetting them. Each test must also end
 * with the loading state off and the sheet closed, which `afterEach` checks.
 */
import { ApiError } from '@/api/ApiError';
import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { json, startFakeServer } from '@/api/testing/fakeServer';
import { useUIStore } from '@/data/app/uiStore';
import { failureNotices } from '@/services/failureNotices';
import { exchangeSocialToken, explainRefusedExchange, finishSocialSignIn } from './socialSignIn';

const onFailure = jest.fn();
// Subscribed once for the whole file; `clearAllMocks` resets the count of calls but leaves the
// subscription.
failureNotices.subscribe(onFailure);

const pair = { access_token: 'T', refresh_token: 'R', token_type: 'Bearer', expires_in: 3600 };
const startSignUp = jest.fn();
const screen = { router: { replace: jest.fn() } };
let server: ReturnType<typeof startFakeServer>;

beforeEach(() => {
  jest.clearAllMocks();
  server = startFakeServer();
  // Starts each test in the middle of waiting, so that the check in `afterEach` proves that the
  // tested path ended it.
  useUIStore.setState({ isLoading: true, authBottomSheet: { isOpen: true } });
  useAuthStore.setState({
    token: null,
    refreshToken: null,
    isAuthenticated: false,
    accountState: null,
  });
});
afterEach(() => {
  queryClient.clear();
  expect(useUIStore.getState()).toMatchObject({
    isLoading: false,
    authBottomSheet: { isOpen: false },
  });
});

const student = { type: 'student', id: 1 };
/**
 * An active student profile outweighs this one: the first case below holds both and goes home, the
 * second holds only this one and is blocked.
 */
const banned = { type: 'student', state: 'banned' };

// The columns are the answer to the account read, the expected session, the routes, the number of
// sign-ups and the number of failure notices. An empty account and a 404 both lead to sign-up,
// while a 500 only gives a notice.
test.each<[string, Response, object, string[], number, number]>([
  [
    'a student',
    json(200, { profiles: [student], inactive_profiles: [banned] }),
    { isAuthenticated: true, accountState: null },
    ['/'],
    0,
    0,
  ],
  [
    'a banned student',
    json(200, { profiles: [], inactive_profiles: [banned] }),
    { isAuthenticated: false, accountState: 'disabled' },
    ['/account-state'],
    0,
    0,
  ],
  [
    'a parent',
    json(200, { profiles: [{ type: 'parent', id: 2 }] }),
    { isAuthenticated: false, accountState: 'notStudent' },
    ['/account-state'],
    0,
    0,
  ],
  ['an account without a profile', json(200, {}), { isAuthenticated: false }, [], 1, 0],
  ['nobody yet', json(404, {}), { isAuthenticated: false }, [], 1, 0],
  ['an account that can’t be read', json(500, {}), { isAuthenticated: false }, [], 0, 1],
])('%s', async (_, me, session, routes, signUps, toasts) => {
  server.on('/api/user/v1/me', () => me);
  await finishSocialSignIn('google', pair, screen, startSignUp);
  // No header is passed to the account read, so `Bearer T` shows that the pair was stored before
  // the request.
  expect(server.sent('/api/user/v1/me')[0]?.authorization).toBe('Bearer T');
  expect(useAuthStore.getState()).toMatchObject({ token: 'T', ...session });
  expect(screen.router.replace.mock.calls.flat()).toEqual(routes);
  expect(startSignUp).toHaveBeenCalledTimes(signUps);
  expect(onFailure).toHaveBeenCalledTimes(toasts);
});

test('tokens that were renewed during the account read stay', async () => {
  const renewed = { ...pair, access_token: 'T2', refresh_token: 'R2' };
  server.on('/api/user/v1/me', () => {
    // Stands for a renewal while the account read is under way. Storing the first pair again
    // afterwards would bring back `R` in place of `R2`.
    useAuthStore.getState().setToken(renewed);
    return json(200, { profiles: [student] });
  });
  await finishSocialSignIn('google', pair, screen, startSignUp);
  expect(useAuthStore.getState()).toMatchObject({ refreshToken: 'R2', isAuthenticated: true });
});

// Only the body that names `account_disabled` blocks the account. A bare 403 and a timeout each
// give one notice and change no route.
test.each([
  [new ApiError(403, '', '{"error":"account_disabled"}'), 'disabled', ['/account-state'], 0],
  [new ApiError(403, '', '{}'), null, [], 1],
  [new ApiError(408, 'Request timeout'), null, [], 1],
])('a refused exchange (%#)', (error, accountState, routes, toasts) => {
  explainRefusedExchange('apple', error, screen);
  expect(useAuthStore.getState()).toMatchObject({ token: null, accountState });
  expect(screen.router.replace.mock.calls.flat()).toEqual(routes);
  expect(onFailure).toHaveBeenCalledTimes(toasts);
});

test('the exchange names the provider', async () => {
  // The exchange alone doesn't touch the UI, so the state that `afterEach` expects is set by hand.
  useUIStore.setState({ isLoading: false, authBottomSheet: { isOpen: false } });
  server.on('/auth/social', () => json(200, pair));
  expect(await exchangeSocialToken('apple', 'F')).toEqual({ response: pair, idToken: 'F' });
  expect(server.requests[0]?.body).toEqual({ firebase_token: 'F', provider: 'apple' });
});
