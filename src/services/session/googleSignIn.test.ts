import { ApiError } from '@/api/ApiError';
import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import { googleAccounts } from '@/platform/identityProviders';
import type { GoogleSignInAnswer } from '@/platform/identityProviders/types';
import { acquireGoogleIdToken, forgetGoogleSession } from './googleSignIn';

jest.mock('@/platform/identityProviders', () => ({
  googleAccounts: {
    checkPlayServices: jest.fn(),
    signIn: jest.fn(),
    signOut: jest.fn(),
    failureOf: (code: string) =>
      ({ C: 'cancelled', P: 'inProgress', N: 'playServicesUnavailable' })[code],
  },
}));

const google = jest.mocked(googleAccounts);
const never = () => new Promise<never>(() => {});
const coded = (code: string) => Object.assign(new Error('Failed'), { code });

/** What reached crash reporting: a report, or only the trace of an expected failure. */
const traces = () =>
  recordedReports().flatMap((report) => {
    if (report.kind === 'exception') return [`report ${report.tags?.reason}`];
    const isExpected = report.kind === 'breadcrumb' && report.message === 'error.expected';
    return isExpected ? [`trace ${report.data?.reason}`] : [];
  });

beforeEach(() => {
  jest.useFakeTimers();
  clearRecordedReports();
  google.checkPlayServices.mockResolvedValue(true);
});
afterEach(() => jest.useRealTimers());

test.each<[GoogleSignInAnswer, object, string[]]>([
  [{ type: 'success', idToken: 'token' }, { idToken: 'token' }, []],
  [{ type: 'success', idToken: null }, { reason: 'noIdToken' }, ['report noIdToken']],
  [{ type: 'cancelled' }, { reason: 'cancelled' }, []],
  [{ type: 'noSavedCredentialFound' }, { reason: 'unknown' }, ['report unknown']],
  [{}, { reason: 'unknown' }, ['report unknown']],
])('the answer %j gives %j', async (answer, result, reported) => {
  google.signIn.mockResolvedValue(answer);
  expect(await acquireGoogleIdToken()).toEqual(result);
  expect(traces()).toEqual(reported);
});

test.each([
  [coded('C'), 'cancelled', []],
  [coded('P'), 'inProgress', []],
  [coded('N'), 'playServicesUnavailable', ['report playServicesUnavailable']],
  [coded('10'), 'unknown', ['report unknown']],
  [coded('7'), 'unknown', ['trace unknown']],
  [new Error('Broken'), 'unknown', ['report unknown']],
  [new ApiError(408, 'Timeout'), 'unknown', ['trace unknown']],
])('the failure %s (%#) means "%s"', async (failure, reason, reported) => {
  google.signIn.mockRejectedValue(failure);
  expect(await acquireGoogleIdToken()).toEqual({ reason });
  expect(traces()).toEqual(reported);
});

test('Play services that never answer are given up', async () => {
  google.checkPlayServices.mockImplementation(never);
  const result = acquireGoogleIdToken();
  await jest.advanceTimersByTimeAsync(3000);
  expect(await result).toEqual({ reason: 'playServicesUnavailable' });
});

test.each([never, () => Promise.reject(new Error('Broken'))])(
  'a sign-out that hangs or fails keeps nobody waiting',
  async (signOut) => {
    google.signOut.mockImplementation(signOut);
    const forgotten = forgetGoogleSession();
    await jest.advanceTimersByTimeAsync(3000);
    await forgotten;
  },
);
