import { CancelledError } from '@tanstack/react-query';
import { ApiError } from '@/api/ApiError';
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

const named = (name: string) => Object.assign(new Error('Stopped'), { name });

test.each([
  [true, new ApiError(500, 'Server error')],
  [false, new ApiError(503, 'Server error')],
  [false, new ApiError(404, 'Not found')],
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
  const error = new ApiError(500, 'Server error');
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
  const error = new ApiError(500, 'Server error');
  reportError(error, 'query', 'conversations');
  reportError(error, 'query', 7);
  jest.runAllTimers();
  const tags = { error_surface: 'query', api_status: '500' };
  expect(recordedReports()).toEqual([
    {
      kind: 'exception',
      error,
      tags: { ...tags, api_key: 'conversations' },
      fingerprint: ['api', '500', 'conversations'],
    },
    { kind: 'exception', error, tags },
  ]);
});

test('a failure that the student was told of is reported only when it was not expected', () => {
  const tags = { error_surface: 'toast' };
  captureHandledError(new ApiError(408, 'Request timeout'), tags);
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
