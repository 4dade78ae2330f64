import {
  ApiError,
  apiErrorKey,
  attemptFinishedOf,
  bookingRefusalReason,
  isAgentNotAvailableError,
  isDisclaimerRequiredError,
  isNetworkError,
  parseErrorBody,
  RefreshRejectedError,
  readAlreadyEvaluatedRating,
} from './ApiError';

const refusal = (status: number, body: unknown, key?: string) =>
  new ApiError(status, 'Refused', JSON.stringify(body), undefined, key);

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

test('an error body is read from text or taken as it is', () => {
  const body = { error_key: 'slot_taken' };
  expect(parseErrorBody(new ApiError(400, '', body))).toBe(body);
  expect(apiErrorKey(refusal(400, body))).toBe('slot_taken');
  expect(apiErrorKey(refusal(400, { error_key: '' }))).toBeNull();
  expect(apiErrorKey(new ApiError(502, '', '<html>'))).toBeNull();
  expect(parseErrorBody(new ApiError(400, '', '7'))).toBeNull();
});

test('a 403 is told apart by its localization key alone', () => {
  const disclaimer = 'vyo_disclaimer_required';
  expect(isDisclaimerRequiredError(refusal(403, {}, disclaimer))).toBe(true);
  expect(isDisclaimerRequiredError(refusal(403, { error_key: disclaimer }))).toBe(false);
  expect(isAgentNotAvailableError(refusal(403, {}, 'chat.socratic.errors.webOnly'))).toBe(true);
  expect(isAgentNotAvailableError(refusal(403, {}))).toBe(false);
});

test('a finished attempt keeps its time when the numbers are incomplete', () => {
  const stats = { correct: 12, incorrect: 3, unanswered: 5, success_rate: 60 };
  const finished = (data: unknown, status = 409) =>
    attemptFinishedOf(refusal(status, { error_key: 'attempt_finished', data }));
  const finishedAt = '2026-03-01T10:00:00Z';
  expect(finished({ finished_at: finishedAt, stats })).toEqual({ finishedAt, stats });
  expect(finished({ finished_at: finishedAt, stats: { ...stats, success_rate: null } })).toEqual({
    finishedAt,
    stats: null,
  });
  expect(finished({ finished_at: '' })).toBeNull();
  expect(finished({ finished_at: finishedAt }, 400)).toBeNull();
});

test('the rating given earlier is read from the refusal', () => {
  const rated = (data?: unknown) => refusal(409, { error_key: 'already_evaluated', data });
  expect(readAlreadyEvaluatedRating(rated({ rating: 4 }))).toBe(4);
  expect(readAlreadyEvaluatedRating(rated())).toBeNull();
  expect(readAlreadyEvaluatedRating(new Error('already_evaluated'))).toBeNull();
});

test.each([
  ['slotTaken', { error_key: 'slot_taken' }],
  ['generic', { error_key: 'unheard_of', error_message: 'Slot is not available' }],
  ['slotTaken', { error_message: ' Slot is not available ' }],
  ['generic', { error_message: 'slot is not available' }],
  [
    'weekAlreadyBooked',
    { data: { start_date: ['You already have a scheduled session for week 12.'] } },
  ],
  [
    'pastDay',
    { data: { start_date: [] }, error_message: 'Cannot book a session for today or past days.' },
  ],
  ['generic', {}],
])('a booking refused as %s', (reason, body) => {
  expect(bookingRefusalReason(refusal(400, body))).toBe(reason);
  expect(bookingRefusalReason(refusal(409, body))).toBe('generic');
});
