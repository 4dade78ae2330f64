import { act, renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/api/session/authStore';
import { json, startFakeServer } from '@/api/testing/fakeServer';
import { crashReporter } from '@/platform/crashReporting';
import { announceNotificationPermissionGranted } from './permissionBus';
import { retirePushToken } from './pushRegistration';
import {
  readPushLastAttempt,
  readPushRegistration,
  removePushTraces,
} from './pushRegistrationRecord';
import { usePushTokenRegistration } from './usePushTokenRegistration';

const DEVICES = '/accounts/devices/';

let mockUserId: number | undefined;
let mockStatus = 1;
let mockToken = 'first';
let refreshToken = (_token: string) => {};

jest.mock('@/data/account/useUser', () => ({
  useUser: () => ({ data: mockUserId === undefined ? undefined : { id: mockUserId } }),
}));

jest.mock('@/platform/push', () => ({
  pushMessaging: {
    getAuthorizationStatus: async () => mockStatus,
    getToken: async () => mockToken,
    getApnsToken: async () => null,
    deleteToken: jest.fn(async () => {}),
    onTokenRefresh: (listener: typeof refreshToken) => {
      refreshToken = listener;
      return () => {};
    },
  },
}));

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));

/** Any reason to look whether the server is up to date. */
async function trigger(times = 1) {
  for (let count = 0; count < times; count += 1) {
    announceNotificationPermissionGranted();
    await settle();
  }
}

let server: ReturnType<typeof startFakeServer>;
let unmount = () => {};

async function signIn(userId: number) {
  unmount();
  mockUserId = userId;
  useAuthStore.setState({ isAuthenticated: true });
  unmount = renderHook(usePushTokenRegistration).unmount;
  await settle();
}

const sentTokens = () =>
  server.sent(DEVICES).map(({ body }) => (body as Record<string, string>).fcm_registration_id);

beforeEach(() => {
  mockStatus = 1;
  mockToken = 'first';
  removePushTraces();
  server = startFakeServer();
  server.on(DEVICES, ({ body }) => json(200, body));
});

afterEach(() => unmount());

it('tells the server only what it does not know yet', async () => {
  await signIn(7);
  await trigger(2);
  expect(server.sent(DEVICES).map(({ body }) => body)).toEqual([
    { fcm_registration_id: 'first', device_registration_id: 'first' },
  ]);

  mockToken = 'second';
  refreshToken(mockToken);
  refreshToken(mockToken);
  await settle();
  await signIn(8);
  expect(sentTokens()).toEqual(['first', 'second', 'second']);
  expect(readPushRegistration()).toMatchObject({ fcmToken: 'second', apnsToken: null, userId: 8 });
});

it.each([
  { what: 'a refusal', answer: () => json(500, {}), outcome: 'http', status: 500, sent: 3 },
  {
    what: 'an answer that names no device',
    answer: () => json(200, {}),
    outcome: 'unproven',
    status: null,
    sent: 3,
  },
  {
    what: 'a missing connection',
    answer: () => Promise.reject(new TypeError('Network request failed')),
    outcome: 'transport',
    status: null,
    sent: 5,
  },
])('after $what tries $sent of 5 times', async ({ answer, outcome, status, sent }) => {
  const report = jest.spyOn(crashReporter, 'captureMessage');
  server.on(DEVICES, answer);
  await signIn(7);
  await trigger(4);
  expect(server.sent(DEVICES)).toHaveLength(sent);
  expect(readPushRegistration()).toBeNull();
  expect(readPushLastAttempt()).toMatchObject({ outcome, status, trigger: 'permission-grant' });
  expect(report).toHaveBeenLastCalledWith('push.registration_failed', {
    level: 'warning',
    tags: { status: String(status ?? 'none'), reason: outcome, trigger: 'permission-grant' },
  });

  await signIn(7);
  expect(server.sent(DEVICES)).toHaveLength(sent + 1);
});

it('takes the device back when notifications are switched off, and only once', async () => {
  await signIn(7);
  mockStatus = 0;
  await trigger(2);
  expect(sentTokens()).toEqual(['first', '']);
  expect(readPushRegistration()).toBeNull();
});

it.each([
  { what: 'signing out', end: retirePushToken },
  { what: 'a lost session', end: async () => {} },
])('takes the device back once after $what', async ({ end }) => {
  await signIn(7);
  await act(end);
  act(() => useAuthStore.setState({ isAuthenticated: false }));
  await trigger();
  expect(sentTokens()).toEqual(['first', '']);
});

it('forgets a registration that is confirmed after the student has signed out', async () => {
  let confirm = () => {};
  server.on(DEVICES, ({ body }) => {
    const isRegistration = sentTokens().length === 1;
    if (!isRegistration) return json(200, body);
    return new Promise((resolve) => {
      confirm = () => resolve(json(200, body));
    });
  });
  await signIn(7);
  await act(retirePushToken);
  confirm();
  await settle();
  expect(readPushRegistration()).toBeNull();
});
