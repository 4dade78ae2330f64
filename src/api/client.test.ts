import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import { isNetworkError } from '@/utils/requestFailure';
import { ApiError, RefreshRejectedError } from './ApiError';
import { apiDelete, apiGet, apiPost, apiPut } from './client';
import { isForceOffline } from './devPrefsStore';
import { useAuthStore } from './session/authStore';
import { json, never, startFakeServer } from './testing/fakeServer';

jest.mock('./devPrefsStore', () => ({ isForceOffline: jest.fn(() => false) }));

let server: ReturnType<typeof startFakeServer>;

const pair = (name: string, expires_in = 3600) => ({
  access_token: `${name}-access`,
  refresh_token: `${name}-refresh`,
  token_type: 'Bearer',
  expires_in,
});
const session = () => useAuthStore.getState();
const failure = (call: Promise<unknown>) =>
  call.then(
    () => undefined,
    (error: unknown) => error,
  );
const timesCleared = () =>
  recordedReports().filter(
    (report) => report.kind === 'breadcrumb' && report.message === 'auth.session_cleared',
  ).length;

/** Answers only requests that carry this session's token. */
function protect(path: string, name: string) {
  server.on(path, ({ authorization }) =>
    authorization === `Bearer ${name}-access` ? json(200, { path }) : json(401, {}),
  );
}

let now = Date.now();

beforeEach(async () => {
  // Hours apart, as a refresh holds back the next one for a while.
  now += 3_600_000;
  jest.useFakeTimers({ now });
  server = startFakeServer();
  await session().clearAuth('user_logout');
  session().setAccountState(null);
  clearRecordedReports();
});

test('a device that is forced offline sends nothing', async () => {
  jest.mocked(isForceOffline).mockReturnValueOnce(true);
  expect(isNetworkError(await failure(apiGet('/a')))).toBe(true);
  expect(server.requests).toHaveLength(0);
});

describe('an expired token', () => {
  beforeEach(() => {
    session().setToken(pair('old'));
    for (const path of ['/a', '/b', '/c']) protect(path, 'new');
  });

  it('is refreshed once for all refused calls', async () => {
    server.on('/auth/refresh', () => json(200, pair('new')));
    const answers = await Promise.all([apiGet('/a'), apiGet('/b'), apiGet('/c')]);
    expect(answers).toEqual([{ path: '/a' }, { path: '/b' }, { path: '/c' }]);
    expect(server.sent('/auth/refresh')).toHaveLength(1);
    expect(server.requests).toHaveLength(7);
  });

  it('ends the session once when the refresh is refused', async () => {
    server.on('/auth/refresh', () => json(401, {}));
    const errors = await Promise.all(['/a', '/b', '/c'].map((path) => failure(apiGet(path))));
    expect(errors.map((error) => (error as Error).name)).toEqual([
      'ApiError',
      'RefreshRejectedError',
      'RefreshRejectedError',
    ]);
    await jest.runAllTimersAsync();
    expect(session().token).toBeNull();
    expect(timesCleared()).toBe(1);
  });

  it('keeps the session when the refresh fails for another reason', async () => {
    server.on('/auth/refresh', () => json(500, {}));
    expect(await failure(apiGet('/a'))).toMatchObject({ status: 401 });
    expect(session().refreshToken).toBe('old-refresh');
  });

  it('retries a call only once', async () => {
    server.on('/auth/refresh', () => json(200, pair('other')));
    expect(await failure(apiGet('/a'))).toMatchObject({ status: 401 });
    expect(server.sent('/a')).toHaveLength(2);
    expect(server.sent('/auth/refresh')).toHaveLength(1);
  });
});

describe('a token about to expire', () => {
  it('is refreshed before the call, which then carries the new one', async () => {
    session().setToken(pair('old', 20));
    protect('/a', 'new');
    server.on('/auth/refresh', () => json(200, pair('new', 20)));
    await apiGet('/a');
    // The new token is as short-lived, but a refresh has only just happened.
    await apiGet('/a');
    expect(server.requests.map(({ path }) => path)).toEqual(['/auth/refresh', '/a', '/a']);
  });

  it('is so by the server’s clock, also on a phone whose clock is ahead', async () => {
    const serverTime = () => Date.now() - 2 * 3_600_000;
    const headers = () => ({ date: new Date(serverTime()).toUTCString() });
    const { expires_in: _, ...tokens } = pair('new');
    const issue = () => ({ ...tokens, expires_at: serverTime() / 1000 + 3600 });
    server.on('/auth/refresh', () => json(200, issue(), headers()));
    server.on('/a', () => json(200, {}, headers()));
    session().setToken(issue());
    for (let minute = 0; minute < 5; minute += 1) {
      await apiGet('/a');
      await jest.advanceTimersByTimeAsync(60_000);
    }
    // Once, as long as the phone has not heard the server's time yet.
    expect(server.sent('/auth/refresh')).toHaveLength(1);
  });

  it('never makes a call wait longer than its own time', async () => {
    session().setToken(pair('old', 20));
    server.on('/auth/refresh', never);
    const call = failure(apiGet('/a', undefined, { timeoutMs: 4000 }));
    await jest.advanceTimersByTimeAsync(4000);
    expect(await call).toMatchObject({
      status: 408,
      data: 'Aborted while waiting for response headers',
    });
    expect(server.sent('/a')).toHaveLength(0);
  });
});

describe('a legacy session', () => {
  it.each([
    [401, null],
    [403, 'legacy'],
  ])('answered with %i keeps the token %s', async (status, token) => {
    useAuthStore.setState({ token: 'legacy', refreshToken: null, expiresAt: null });
    server.on('/a', () => json(status, {}));
    expect(await failure(apiGet('/a'))).toMatchObject({ status });
    await jest.runAllTimersAsync();
    expect(server.requests).toMatchObject([{ path: '/a', authorization: 'Token legacy' }]);
    expect(session().token).toBe(token);
  });
});

describe('a stalled server', () => {
  it.each([
    ['Aborted while waiting for response headers', () => never<Response>()],
    [
      'Aborted while reading response body',
      () => Object.assign(new Response(), { text: () => never<string>() }),
    ],
  ])('ends as a time-out: %s', async (data, answer) => {
    server.on('/a', answer);
    const call = failure(apiGet('/a'));
    await jest.advanceTimersByTimeAsync(9_999);
    expect(await Promise.race([call, 'still waiting'])).toBe('still waiting');
    await jest.advanceTimersByTimeAsync(1);
    const error = await call;
    expect(error).toBeInstanceOf(ApiError);
    expect(error).toMatchObject({ status: 408, message: 'Request timeout', data });
  });
});

describe('identical calls at the same time', () => {
  it('share one request, and later ones do not', async () => {
    server.on('/a', () => json(200, server.requests.length));
    expect(await Promise.all([apiGet('/a'), apiGet('/a')])).toEqual([1, 1]);
    expect(await apiGet('/a')).toBe(2);
  });

  it('send their own requests where each needs an answer of its own', async () => {
    server.on('/media', () => json(200, { s3_key: server.requests.length }));
    const body = { file_name: 'photo.jpg' };
    const presign = () => apiPost('/media', body, undefined, { share: false });
    expect(await Promise.all([presign(), presign()])).toEqual([{ s3_key: 1 }, { s3_key: 2 }]);
  });

  it('do not join a write that another one has overwritten since', async () => {
    server.on('/answer', () => json(200, {}));
    const choose = (choice: string) => apiPut('/answer', { choice });
    await Promise.all([choose('A'), choose('B'), choose('A'), choose('A')]);
    expect(server.requests.map(({ body }) => body)).toEqual([
      { choice: 'A' },
      { choice: 'B' },
      { choice: 'A' },
    ]);
    await Promise.all([apiPut('/answer'), apiDelete('/answer'), apiPut('/answer')]);
    expect(server.requests).toHaveLength(6);
  });

  it('do not join a read that was sent before a write', async () => {
    let record = 'old';
    const answers: (() => void)[] = [];
    server.on('/record', () => {
      const answer = json(200, record);
      return new Promise((resolve) => answers.push(() => resolve(answer)));
    });
    server.on('/write', () => {
      record = 'new';
      return new Response(null, { status: 204 });
    });
    const before = apiGet('/record');
    await apiPost('/write', { record });
    const after = apiGet('/record');
    for (const answer of answers) answer();
    expect(await Promise.all([before, after])).toEqual(['old', 'new']);
  });
});

describe('a call of an ended session', () => {
  const answers: ((response: Response) => void)[] = [];
  const held = () => new Promise<Response>((resolve) => answers.push(resolve));

  async function changeAccount() {
    await session().clearAuth('user_logout');
    session().setToken(pair('second'));
  }

  beforeEach(() => {
    answers.length = 0;
    session().setToken(pair('first'));
  });

  it('is not shared with the next session', async () => {
    server.on('/me', held);
    const first = apiGet('/me');
    await changeAccount();
    const second = apiGet('/me');
    answers[0]?.(json(200, 'first'));
    answers[1]?.(json(200, 'second'));
    expect(await Promise.all([first, second])).toEqual(['first', 'second']);
    expect(server.sent('/me').map(({ authorization }) => authorization)).toEqual([
      'Bearer first-access',
      'Bearer second-access',
    ]);
  });

  it('is not sent again as the next student when it is refused late', async () => {
    server.on('/send', held);
    const call = failure(apiPost('/send', { text: 'Hi' }));
    await changeAccount();
    answers[0]?.(json(401, {}));
    expect(await call).toMatchObject({ status: 401 });
    expect(server.requests).toHaveLength(1);
    expect(session().token).toBe('second-access');
  });

  it.each([
    ['refused', json(401, {})],
    ['refused for a disabled account', json(403, { error: 'account_disabled' })],
    ['granted', json(200, pair('late'))],
  ])('leaves the next session alone when its refresh is %s', async (_, answer) => {
    server.on('/auth/refresh', held);
    server.on('/auth/logout', () => new Response(null, { status: 204 }));
    protect('/a', 'nobody');
    const calls = [failure(apiGet('/a')), failure(apiPost('/a', { text: 'Hi' }))];
    await jest.advanceTimersByTimeAsync(0);
    await changeAccount();
    answers[0]?.(answer);
    for (const error of await Promise.all(calls)) expect(error).toBeInstanceOf(ApiError);
    await jest.runAllTimersAsync();
    expect(session()).toMatchObject({ refreshToken: 'second-refresh', accountState: null });
    expect(server.sent('/a')).toHaveLength(2);
    const revoked = server.sent('/auth/logout').map(({ body }) => body);
    expect(revoked).toEqual(answer.ok ? [{ refresh_token: 'late-refresh' }] : []);
  });

  it('does not keep the next session from refreshing its own token', async () => {
    server.on('/auth/refresh', ({ body }) =>
      (body as { refresh_token: string }).refresh_token === 'first-refresh'
        ? held()
        : json(200, pair('renewed')),
    );
    protect('/a', 'renewed');
    const first = failure(apiGet('/a'));
    await jest.advanceTimersByTimeAsync(0);
    await changeAccount();
    expect(await apiGet('/a')).toEqual({ path: '/a' });
    answers[0]?.(json(401, {}));
    expect(await first).not.toBeInstanceOf(RefreshRejectedError);
    expect(session().token).toBe('renewed-access');
  });
});
