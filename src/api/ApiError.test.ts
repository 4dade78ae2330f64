import { isNetworkError } from '@/utils/requestFailure';
import {
  ApiError,
  apiErrorKey,
  isUndecided,
  parseErrorBody,
  RefreshRejectedError,
} from './ApiError';

const refusal = (status: number, body: unknown, key?: string) =>
  new ApiError(status, 'Refused', JSON.stringify(body), undefined, key);

test('an error body is read from text or taken as it is', () => {
  const body = { error_key: 'slot_taken' };
  expect(parseErrorBody(new ApiError(400, '', body))).toBe(body);
  expect(apiErrorKey(refusal(400, body))).toBe('slot_taken');
  expect(apiErrorKey(refusal(400, { error_key: '' }))).toBeNull();
  expect(apiErrorKey(new ApiError(502, '', '<html>'))).toBeNull();
  expect(parseErrorBody(new ApiError(400, '', '7'))).toBeNull();
});

test.each([
  [true, new ApiError(408, 'Request timeout')],
  [true, new TypeError('Network request failed')],
  [true, new Error('fetch failed: Unable to resolve host')],
  [false, new TypeError('fetch failed: Unable to resolve host')],
  [false, new RefreshRejectedError(401, 'Refresh token rejected')],
  [false, new Error('Network request failed')],
  [false, 'Network request failed'],
])('isNetworkError is %s for %s', (expected, error) => {
  expect(isNetworkError(error)).toBe(expected);
});

test.each([
  [true, new ApiError(408, 'Request timeout')],
  [true, new TypeError('Network request failed')],
  [true, new ApiError(503, 'Service unavailable')],
  [false, new ApiError(500, 'Server error')],
  [false, new ApiError(409, 'Refused')],
])('whether a write was taken is undecided (%s) after %s', (expected, error) => {
  expect(isUndecided(error)).toBe(expected);
});
