/*
 * Runs the carry-over from start to end against a fake server, with the device's storage, the
 * earlier app's token, the router and analytics held in plain variables. A launch reloads the
 * modules, so their state begins anew as in a fresh process, while `mockDisk` and `mockLegacy`
 * live on until the next test; several launches in one test therefore stand for restarts on one
 * device. Time is faked: it moves only when a test advances it, which is how the 8-second budget
 * and the 30-second hold of the success event are reached.
 */
import { json, never, type SentRequest } from '@/api/testing/fakeServer';

/**
 * Jest lifts `jest.mock` calls above the imports and lets their factories refer only to outer
 * variables whose names begin with `mock`, so the prefix here and below has to stay.
 */
const mockLegacy = { token: null as string | null };
jest.mock('@/platform/legacySession', () => ({
  legacySession: {
    readLegacyToken: () => mockLegacy.token,
    clearLegacyToken: () => {
      mockLegacy.token = null;
    },
  },
}));

const mockRoutes: string[] = [];
jest.mock('expo-router', () => ({
  router: { replace: (path: string) => mockRoutes.push(path) },
}));

const mockEvents: { properties: Record<string, unknown>; timestamp: string }[] = [];
jest.mock('@/services/analytics/report', () => ({
  reportTrack: (_event: string, properties: Record<string, unknown>, timestamp: string) =>
    mockEvents.push({ properties, timestamp }),
}));

/** What stays on the device from one start of the app to the next. */
let mockDisk = new Map<string, string>();
jest.mock('react-native-mmkv', () => ({
  createMMKV: () => ({
    // Each call looks `mockDisk` up again, so the new map from `beforeEach` also reaches storage
    // that was created earlier.
    getString: (key: string) => mockDisk.get(key),
    set: (key: string, text: string) => mockDisk.set(key, text),
    remove: (key: string) => mockDisk.delete(key),
    getAllKeys: () => [...mockDisk.keys()],
    clearAll: () => {},
    encrypt: () => {},
  }),
  existsMMKV: () => false,
}));

type App = typeof import('@/api/session/authStore') &
  typeof import('@/api/testing/fakeServer') &
  typeof import('../primeLegacySessionCarryOver') &
  typeof import('./carryOver') &
  typeof import('./event');

const pair = { access_token: 'T', refresh_token: 'R', token_type: 'Bearer', expires_in: 3600 };
const student = { first_name: 'Emre', profiles: [{ type: 'student', id: 1 }] };
/**
 * Makes the parser work for its token: another field comes first, the value is escaped and a
 * second `#` follows. What must reach the refresh is `hand/off`.
 */
const handoff = () => json(200, { redirect_url: 'https://x.test/#a=1&token=hand%2Foff#more' });

function startApp() {
  // The requires have to follow the reset. All five modules then share one fresh registry, and
  // with it one auth store and an empty `running`.
  jest.resetModules();
  const app: App = {
    ...require('@/api/session/authStore'),
    ...require('@/api/testing/fakeServer'),
    ...require('../primeLegacySessionCarryOver'),
    ...require('./carryOver'),
    ...require('./event'),
  };
  const server = app.startFakeServer();
  server.on('/handoff/start/', handoff);
  server.on('/auth/refresh', () => json(200, pair));
  server.on('/api/user/v1/me', () => json(200, student));
  return { ...app, server, session: app.useAuthStore.getState };
}

/** One start of the app up to the end of its try. */
async function launch(arrange: (server: ReturnType<typeof startApp>['server']) => void = () => {}) {
  const app = startApp();
  arrange(app.server);
  // Priming sets `isCarryingOverSession`; without it the run resolves to null and sends nothing.
  app.primeLegacySessionCarryOver();
  const run = app.runLegacySessionCarryOver();
  // The clock has to move before the promise is awaited. With fake timers a request that never
  // settles would otherwise leave the await hanging, as nothing would fire the time limit.
  await jest.advanceTimersByTimeAsync(app.BUDGET_MS);
  return { ...app, outcome: await run };
}

// The first load compiles the whole graph, which may take longer than a test is given.
beforeAll(() => void startApp(), 60_000);

beforeEach(() => {
  jest.useFakeTimers();
  mockDisk = new Map();
  // The spaces and the leading word test the clean-up: `legacy` is what remains, and the request
  // puts `Token ` before it once.
  mockLegacy.token = ' Token legacy ';
  mockRoutes.length = 0;
  mockEvents.length = 0;
});
afterEach(() => jest.useRealTimers());

/**
 * Retiring does two things, and this asks for both: the mark is set and the token is gone.
 */
const isDone = () => mockDisk.get('legacy-carryover-done') === '1' && mockLegacy.token === null;

test('a student of the earlier app is signed in', async () => {
  const { outcome, session, server, useAuthStore } = await launch();
  expect(outcome).toBe('success');
  expect(isDone()).toBe(true);
  expect(session()).toMatchObject({
    token: 'T',
    isAuthenticated: true,
    isCarryingOverSession: false,
  });
  expect(server.requests).toMatchObject([
    { path: '/handoff/start/', authorization: 'Token legacy' },
    { path: '/auth/refresh', authorization: null, body: { refresh_token: 'hand/off' } },
    { path: '/api/user/v1/me', authorization: 'Bearer T' },
  ]);

  // The event waits for the student's id.
  expect(mockEvents).toEqual([]);
  useAuthStore.getState().setStudentUserId('7');
  // Runs past the end of the hold as well. The match needs exactly one entry, so the id and the
  // timer together must not send the event twice.
  await jest.advanceTimersByTimeAsync(30_000);
  const properties = { outcome, reason: 'none', step: 'done', attempt: 1, platform: 'android' };
  expect(mockEvents).toMatchObject([{ properties }]);
});

test('an event that the end of the app held back goes out at the next start', async () => {
  await launch();
  const { flushPendingCarryOverEvent } = startApp();
  // Setting the clock fires no timers, so the first app's hold does not run out here and the event
  // is still on the disk for the second app.
  jest.setSystemTime(Date.now() + 60_000);
  flushPendingCarryOverEvent();
  // The first call removed the stored event, so this one finds nothing to send.
  flushPendingCarryOverEvent();
  expect(mockEvents).toHaveLength(1);
  // The event keeps the time at which it was captured, over 60 seconds ago by now, and not the
  // time of sending.
  expect(Date.parse(mockEvents[0]?.timestamp ?? '')).toBeLessThan(Date.now() - 50_000);
});

const answer =
  (status: number, body = {}) =>
  () =>
    json(status, body);
const disabled = { error: 'account_disabled' };
/**
 * The token stands in the query and not in the fragment, so it does not count.
 */
const noToken = { redirect_url: 'https://x.test/?token=a' };
const parent = { profiles: [{ type: 'parent' }] };

type Answer = (request: SentRequest) => Response | Promise<Response>;

// The columns are the outcome, the path whose answer is replaced, that answer, the reported reason
// and the step reached. A 404 is `transient` for the account read, though `classify` alone would
// call it `refused`. The refresh that never answers ends through the time limit.
test.each<[string, string, Answer, string, string]>([
  ['refused', '/handoff/start/', answer(401), '401', 'handoff'],
  ['ineligible', '/handoff/start/', answer(403), '403', 'handoff'],
  ['account_state', '/handoff/start/', answer(403, disabled), '403', 'handoff'],
  ['transient', '/handoff/start/', answer(503), '503', 'handoff'],
  ['malformed', '/handoff/start/', answer(200, noToken), 'MalformedHandoffError', 'handoff'],
  ['refused', '/auth/refresh', answer(401), '401', 'redeem'],
  ['transient', '/auth/refresh', answer(500), '500', 'redeem'],
  ['transient', '/auth/refresh', () => never(), 'TimedOutError', 'redeem'],
  ['transient', '/api/user/v1/me', answer(404), '404', 'me'],
  ['account_state', '/api/user/v1/me', answer(200, parent), 'none', 'done'],
  ['no_profile', '/api/user/v1/me', answer(200, { first_name: 'Emre' }), 'none', 'done'],
])('a try ends as "%s" by an answer of %s (%#)', async (outcome, path, given, reason, step) => {
  const app = await launch((server) => server.on(path, given));
  expect(app.outcome).toBe(outcome);
  // The attempt stays 1 even where the redeem is repeated within the launch, because attempts
  // count starts of the app.
  expect(mockEvents).toMatchObject([{ properties: { outcome, reason, step, attempt: 1 } }]);
  expect(isDone()).toBe(outcome !== 'transient');
  // A parent and an account without a profile keep the new token without being authenticated; a
  // try that fails before `done` stores none.
  expect(app.session()).toMatchObject({
    token: step === 'done' ? 'T' : null,
    isAuthenticated: false,
    isCarryingOverSession: false,
  });
  expect(mockRoutes).toEqual(outcome === 'no_profile' ? ['/onboarding/welcome'] : []);
});

test('a handoff token that was not redeemed is replaced once', async () => {
  let tries = 0;
  // Fails the first redeem with a 500, which is not final, so a second handoff has to supply a new
  // token.
  const redeem = () => json(++tries === 1 ? 500 : 200, pair);
  const { outcome, server } = await launch((fake) => fake.on('/auth/refresh', redeem));
  expect(outcome).toBe('success');
  expect(server.sent('/handoff/start/')).toHaveLength(2);
});

test('an answer after the time is up changes nothing', async () => {
  // Answers 9000 ms after being asked, past the budget of 8000. The further 5000 ms below let the
  // answer arrive while the abandoned exchange is still waiting for it.
  const late = () =>
    new Promise<Response>((resolve) => setTimeout(() => resolve(json(200, student)), 9000));
  const { session } = await launch((server) => server.on('/api/user/v1/me', late));
  await jest.advanceTimersByTimeAsync(5000);
  expect(session().token).toBeNull();
});

test('the third failed start is the last', async () => {
  const fail = (server: ReturnType<typeof startApp>['server']) =>
    server.on('/handoff/start/', answer(503));
  const outcomes = [];
  // All four starts share one disk, so the count goes 1, 2, 3. The third try reaches the limit and
  // retires the token, and the fourth start finds the mark and tries nothing.
  for (let start = 0; start < 4; start++) outcomes.push((await launch(fail)).outcome);
  expect(outcomes).toEqual(['transient', 'transient', 'exhausted', null]);
  expect(isDone()).toBe(true);
});

test('signing in by hand after a failed try ends the carry-over', async () => {
  const { session } = await launch((server) => server.on('/handoff/start/', answer(503)));
  expect(isDone()).toBe(false);
  session().setAuthenticated();
  expect(isDone()).toBe(true);
});

test.each([
  ['no token', null, '1'],
  ['only the word', 'token', '1'],
])('%s on the device needs no carry-over', async (_, token, mark) => {
  mockLegacy.token = token;
  expect((await launch()).outcome).toBeNull();
  // The mark is checked alone because an absent token is only marked as done and not cleared: the
  // bare word `token` is still on the device here.
  expect(mockDisk.get('legacy-carryover-done')).toBe(mark);
});

test('a student who is signed in already keeps the session', async () => {
  const session = { token: 'own', refreshToken: 'own', isAuthenticated: true };
  // Written before the launch, so that the auth store restores this session when its module loads
  // and priming sees a token.
  mockDisk.set('auth-storage', JSON.stringify({ state: session, version: 0 }));
  const { outcome, server } = await launch();
  expect([outcome, server.requests.length, isDone()]).toEqual([null, 0, true]);
});
