import { ApiError } from '@/api/ApiError';
import { bookingRefusalReason } from './bookingRefusal';
import { readAlreadyEvaluatedRating } from './ratedBefore';

const refusal = (status: number, body: unknown, key?: string) =>
  new ApiError(status, 'Refused', JSON.stringify(body), undefined, key);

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
