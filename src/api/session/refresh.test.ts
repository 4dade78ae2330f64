/*
 * Runs token refresh and sign-out against a fake `fetch` on jest's fake clock, so long waits cost
 * no real time. Before each test the store gets `old` and `old-refresh`, the server starts without
 * answers and the recorded reports are cleared. The tests then compare the requests sent, the
 * breadcrumbs left and the tokens stored.
 */
import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import { json, never, startFakeServer } from '../testing/fakeServer';
import { useAuthStore } from './authStore';
import { postLogout } from './logout';
import { refreshTokens } from './refresh';

let server: ReturnType<typeof startFakeServer>;

const pair = {
  access_token: 'access',
  refresh_token: 'refresh',
  token_type: 'Bearer',
  expires_in: 3600,
};
/**
 * Turns a rejection into a value. The handler is attached at once, so a call that fails while the
 * clock is being advanced is no unhandled rejection. A call that succeeds gives `undefined`, which
 * no expected error matches.
 */
const failure = (call: Promise<unknown>) =>
  call.then(
    () => undefined,
    (error: unknown) => error,
  );
const traces = () =>
  recordedReports().flatMap((report) =>
    report.kind === 'breadcrumb' ? [[report.message, report.data?.reason]] : [],
  );

beforeEach(() => {
  jest.useFakeTimers();
  server = startFakeServer();
  useAuthStore.setState({ token: 'old', refreshToken: 'old-refresh', accountState: null });
  clearRecordedReports();
});

test('callers at the same time share one request', async () => {
  server.on('/auth/refresh', () => json(200, pair));
  expect(await Promise.all([refreshTokens(), refreshTokens()])).toEqual([pair, pair]);
  expect(server.requests).toEqual([
    {
      method: 'POST',
      path: '/auth/refresh',
      authorization: null,
      body: { refresh_token: 'old-refresh' },
    },
  ]);
  expect(useAuthStore.getState()).toMatchObject({ token: 'access', refreshToken: 'refresh' });
});

test('a server that does not answer is asked once more', async () => {
  // The fake server logs a request before it answers, so the first one already sees a length of 1.
  server.on('/auth/refresh', () => (server.requests.length === 1 ? never() : json(200, pair)));
  const refresh = refreshTokens();
  // The silent request times out at 20,000 ms and the retry pause adds 1000, so the second one
  // leaves at 21,000 and not 1 ms earlier.
  await jest.advanceTimersByTimeAsync(20_999);
  expect(server.requests).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(await refresh).toEqual(pair);
  expect(traces()).toEqual([
    ['auth.token.refresh.retry', 'timeout'],
    ['auth.token.refresh.success', undefined],
  ]);
});

test('headers that come at the last moment leave time for the body', async () => {
  const late = <T>(value: T, ms: number) =>
    new Promise<T>((resolve) => setTimeout(() => resolve(value), ms));
  // Headers at 19,900 ms and 200 more for the body end at 20,100, past the 20,000 at which silence
  // counts as a timeout.
  const answer = Object.assign(new Response(), { text: () => late(JSON.stringify(pair), 200) });
  server.on('/auth/refresh', () => late(answer, 19_900));
  const refresh = refreshTokens();
  await jest.advanceTimersByTimeAsync(20_100);
  expect(await refresh).toEqual(pair);
});

// The two answers of 200 carry malformed pairs, which count as status 502; like the other refusals
// here, that is not retried.
test.each([
  [401, {}, 'rejected', { name: 'RefreshRejectedError', status: 401 }],
  [403, { error: 'account_disabled' }, 'account_disabled', { name: 'RefreshRejectedError' }],
  [429, {}, 'rate_limited', { status: 429 }],
  [503, {}, 'server_error', { status: 503 }],
  [422, {}, 'http_422', { status: 422 }],
  [200, { ...pair, token_type: 'bearer' }, 'invalid_response', { status: 502 }],
  [200, { ...pair, expires_in: 0 }, 'invalid_response', { status: 502 }],
])('an answer of %i %j fails at once as "%s"', async (status, body, reason, error) => {
  server.on('/auth/refresh', () => json(status, body));
  expect(await failure(refreshTokens())).toMatchObject(error);
  expect(server.requests).toHaveLength(1);
  expect(traces()).toContainEqual(['auth.token.refresh.fail', reason]);
  expect(useAuthStore.getState()).toMatchObject({
    refreshToken: 'old-refresh',
    accountState: reason === 'account_disabled' ? 'disabled' : null,
  });
});

test.each([
  [() => never<Response>(), { status: 408, message: 'Logout timed out' }],
  [() => json(500, {}), { status: 500, message: 'Logout failed' }],
])('a sign-out that the server does not confirm fails', async (answer, error) => {
  server.on('/auth/logout', answer);
  const logout = failure(postLogout('refresh'));
  // Sets off the timeout of the first case; the 500 needs no waiting.
  await jest.advanceTimersByTimeAsync(5000);
  expect(await logout).toMatchObject(error);
});
