import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { json, startFakeServer } from '@/api/testing/fakeServer';
import { isPhoneAskSettled } from '@/data/account/phoneAskSession';
import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import { advanceSignUp, finishSignUp } from './advanceSignUp';

const ME = '/api/user/v1/me';
const PHONE = { pathname: '/onboarding/phone', params: { mode: 'sign-up' } };
const PERSONALIZING = '/onboarding/personalizing';

const router = { replace: jest.fn(), dismissTo: jest.fn() };
let server: ReturnType<typeof startFakeServer>;

const answerMe = (due?: boolean) =>
  server.on(ME, () =>
    json(200, { id: 1, profiles: [{ id: 2, type: 'student', phone_number_due: due }] }),
  );

beforeEach(async () => {
  jest.clearAllMocks();
  clearRecordedReports();
  server = startFakeServer();
  await useAuthStore.getState().clearAuth('user_logout');
  useAuthStore.setState({
    token: 'T',
    refreshToken: 'R',
    accountState: null,
    signUpTailPending: true,
  });
});
afterEach(() => queryClient.clear());

test.each([
  [true, PHONE, false],
  [false, PERSONALIZING, true],
  [undefined, PERSONALIZING, true],
])('a due number (%s) is asked for before the end', async (due, route, isSettled) => {
  answerMe(due);
  await advanceSignUp(router);
  expect(router.replace.mock.calls).toEqual([[route]]);
  expect(isPhoneAskSettled()).toBe(isSettled);
});

test('an unreadable account holds nobody up, and is not read twice', async () => {
  server.on(ME, () => json(500, {}));
  await Promise.all([advanceSignUp(router), advanceSignUp(router)]);
  expect(router.replace.mock.calls).toEqual([[PERSONALIZING]]);
  expect(recordedReports().filter(({ kind }) => kind === 'exception')).toMatchObject([
    { tags: { sign_up_step: 'phone_ask_gate' } },
  ]);
  await advanceSignUp(router);
  expect(server.sent(ME)).toHaveLength(1);
  expect(router.replace).toHaveBeenCalledTimes(2);
});

test('without a session sign-up begins again, and never ends signed in', async () => {
  server.on(ME, async () => {
    await useAuthStore.getState().clearAuth('refresh_rejected');
    return json(401, {});
  });
  await advanceSignUp(router);
  finishSignUp(router);
  expect(router.dismissTo.mock.calls).toEqual([['/onboarding'], ['/onboarding']]);
  expect(router.replace).not.toHaveBeenCalled();
  expect(useAuthStore.getState().isAuthenticated).toBe(false);
});

test('a blocked account is left to its own page', async () => {
  answerMe();
  useAuthStore.setState({ accountState: 'disabled' });
  await advanceSignUp(router);
  finishSignUp(router);
  expect([router.replace, router.dismissTo].flatMap(({ mock }) => mock.calls)).toEqual([]);
  expect(useAuthStore.getState()).toMatchObject({
    isAuthenticated: false,
    signUpTailPending: true,
  });
});
