import { CancelledError } from '@tanstack/react-query';
import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import {
  captureHandledError,
  captureSessionCleared,
  isReportableError,
  Logger,
  reportError,
} from './logger';

beforeEach(() => {
  jest.useFakeTimers();
  clearRecordedReports();
});

const failed = (status: number) => Object.assign(new Error('Refused'), { status });
const named = (name: string) => Object.assign(new Error('Stopped'), { name });

test.each([
  [true, failed(500)],
  [false, failed(503)],
  [false, failed(404)],
  [false, new TypeError('Network request failed')],
  [false, new CancelledError()],
  [false, named('AbortError')],
  [false, new Error('S3 upload failed: 413')],
  [true, new Error('S3 upload failed: 500')],
  [false, Object.assign(new Error('Offline'), { code: 'auth/network-request-failed' })],
  [true, new TypeError('x is not a function')],
  [false, 'just a text'],
])('isReportableError is %s for %s', (expected, error) => {
  expect(isReportableError(error)).toBe(expected);
});

test('a logged error leaves its text as a trace and is reported once the work is done', () => {
  const error = failed(500);
  Logger.error('[inbox] read failed', { error });
  const trace = { kind: 'breadcrumb', category: 'logger', message: '[inbox] read failed' };
  expect(recordedReports()).toMatchObject([trace]);
  jest.runAllTimers();
  expect(recordedReports()).toMatchObject([
    trace,
    { kind: 'exception', error, tags: { error_surface: 'logger', api_status: '500' } },
  ]);
  expect(recordedReports()[1]).not.toHaveProperty('fingerprint');
});

test('failures of one operation are grouped by its key and status', () => {
  const error = failed(500);
  const unnamed = failed(500);
  reportError(error, 'query', 'conversations');
  reportError(unnamed, 'query', 7);
  jest.runAllTimers();
  const tags = { error_surface: 'query', api_status: '500' };
  expect(recordedReports()).toEqual([
    {
      kind: 'exception',
      error,
      tags: { ...tags, api_key: 'conversations' },
      fingerprint: ['api', '500', 'conversations'],
    },
    { kind: 'exception', error: unnamed, tags },
  ]);
});

test('a failure that the student was told of is reported only when it was not expected', () => {
  const tags = { error_surface: 'toast' };
  captureHandledError(failed(408), tags);
  captureHandledError('a thrown text', tags);
  expect(recordedReports()).toMatchObject([
    { kind: 'breadcrumb', message: 'error.expected', data: tags },
    { kind: 'exception', error: 'a thrown text', tags },
  ]);
});

test('a session that ends by itself is reported, a sign-out is not', () => {
  captureSessionCleared('user_logout');
  captureSessionCleared('refresh_rejected');
  expect(recordedReports().map(({ kind }) => kind)).toEqual([
    'breadcrumb',
    'breadcrumb',
    'message',
  ]);
});

test('a failure that several hands report counts once, under the name that the first gave it', () => {
  const error = failed(500);
  reportError(error, 'mutation', 'sign-in');
  Logger.error('Sign-in failed:', error);
  captureHandledError(error, { error_surface: 'toast' });
  jest.runAllTimers();
  const reports = recordedReports().filter(({ kind }) => kind === 'exception');
  expect(reports).toMatchObject([{ tags: { error_surface: 'mutation', api_key: 'sign-in' } }]);
});
