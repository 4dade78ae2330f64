import { ApiError } from '@/api/ApiError';
import { buildBookingConfirm } from './buildBookingConfirm';

const onBooked = jest.fn();
const onRefused = jest.fn();
beforeEach(() => jest.clearAllMocks());

test('two presses book once, a later one books again', async () => {
  const book = jest.fn(async () => {});
  const confirm = buildBookingConfirm({ book, onBooked, onRefused });
  await Promise.all([confirm('14:00'), confirm('14:00')]);
  expect(book).toHaveBeenCalledTimes(1);
  expect(onBooked).toHaveBeenCalledTimes(1);
  await confirm('15:00');
  expect(book).toHaveBeenLastCalledWith('15:00');
});

test('a refusal is told by its reason, any other failure is thrown', async () => {
  const refusal = new ApiError(400, 'Refused', JSON.stringify({ error_key: 'slot_taken' }));
  const failure = new Error('offline');
  const book = jest.fn().mockRejectedValueOnce(refusal).mockRejectedValueOnce(failure);
  const confirm = buildBookingConfirm({ book, onBooked, onRefused });
  await confirm('14:00');
  expect(onRefused.mock.calls).toEqual([['slotTaken']]);
  await expect(confirm('14:00')).rejects.toBe(failure);
  expect(onRefused).toHaveBeenCalledTimes(1);
  expect(onBooked).not.toHaveBeenCalled();
});
