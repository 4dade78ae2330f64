/*
 * Checks that booking days and times keep the figures the server wrote, and that titles follow the
 * language.
 */
import {
  addWallClockMinutes,
  formatBookingDay,
  formatBookingWeekRange,
  localDateFromIso,
  slotEndTime,
  toIsoDay,
} from './coachingDates';

test('a day stays the one that is written, whatever the offset', () => {
  // Only the first ten characters are read, so neither 23:30 nor +14:00 can move the day.
  expect(localDateFromIso('2025-01-13T23:30:00+14:00')).toEqual(new Date(2025, 0, 13));
  expect(toIsoDay(localDateFromIso('2025-03-05'))).toBe('2025-03-05');
});

test('a session may end after midnight', () => {
  expect(slotEndTime('2025-01-13T09:30:00+03:00')).toBe('10:00');
  // 23:45 plus 30 is 1455 minutes; hour 24 wraps to 00, leaving 00:15.
  expect(slotEndTime('2025-01-13T23:45:00+03:00')).toBe('00:15');
  // Missing minutes count as 0, and the hour is padded.
  expect(addWallClockMinutes('9', 30)).toBe('09:30');
});

// The ends differ in year, then in month, then only in day.
test.each([
  ['2024-12-30', '2025-01-05', '30 December 2024 – 5 January 2025'],
  ['2025-01-27', '2025-02-02', '27 January – 2 February 2025'],
  ['2025-01-13', '2025-01-19', '13 – 19 January 2025'],
])('the week from %s to %s', (first, last, title) => {
  const ends = [localDateFromIso(first), localDateFromIso(last)] as const;
  expect(formatBookingWeekRange(...ends, 'en-US')).toBe(title);
});

test('a day is written in the order of its language', () => {
  const day = localDateFromIso('2025-01-13');
  expect(formatBookingDay(day, 'en-US')).toBe('Monday, January 13');
  expect(formatBookingDay(day, 'tr-TR')).toBe('13 Ocak Pazartesi');
});
