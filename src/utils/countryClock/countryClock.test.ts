/*
 * Checks the country clock from the server's text to the highlighted day. Most expectations
 * compare written local fields rather than instants, so they hold in the device's own time zone.
 */
import {
  countryClockKey,
  countryNow,
  countryToday,
  dateFromDayKey,
  dayKey,
  getISOWeekNumber,
  isWithinWeek,
  mondayOf,
  parseCountryWallClock,
  resolveCountryClock,
  resolveSelectedDay,
  shiftDayKey,
} from './';

/**
 * Reads the date's local fields, where a wall clock is kept; null passes through.
 */
const clockTime = (date: Date | null) =>
  date && `${dayKey(date)} ${date.toTimeString().slice(0, 8)}`;
const day = (key: string) => dateFromDayKey(key) as Date;

// Seconds default to 0, but minutes are required and nothing may precede the year.
test.each([
  ['2024-05-06T09:30:00+03:00', '2024-05-06 09:30:00'],
  ['2024-05-06 09:30', '2024-05-06 09:30:00'],
  ['2024-05-06T09', null],
  [' 2024-05-06T09:30', null],
  ['', null],
  [undefined, null],
])('%s reads as %s on every phone', (text, written) => {
  expect(clockTime(parseCountryWallClock(text))).toBe(written);
});

const istanbul = { kind: 'zone', zone: 'Europe/Istanbul' };

// The zone wins only if its offset at that instant equals the written one: Istanbul is at 180
// minutes, so +02:00 falls back to the offset. A text without an offset gives null even beside a
// known zone.
test.each([
  ['Europe/Istanbul', '2024-05-06T00:00:00+03:00', istanbul],
  ['Europe/Istanbul', '2024-05-06T00:00:00+0300', istanbul],
  ['Europe/Istanbul', undefined, istanbul],
  ['Europe/Istanbul', '2024-05-06T00:00:00+02:00', 'offset'],
  ['Europe/Atlantis', '2024-05-06T00:00:00+03:00', 'offset'],
  [null, '2024-05-06T00:00:00z', 'offset'],
  ['Europe/Istanbul', '2024-05-06T00:00:00', null],
  ['Europe/Atlantis', undefined, null],
])('the clock for %s and a week from %s', (zone, envelopeIso, expected) => {
  const clock = resolveCountryClock({ zone, envelopeIso });
  expect(clock).toEqual(expected === 'offset' ? { kind: 'offset', iso: envelopeIso } : expected);
});

test('the country can be a day ahead of the phone', () => {
  // 22:30:20 UTC plus 180 minutes is 01:30:20 the next day; the half second is dropped.
  const evening = new Date('2024-05-06T22:30:20.500Z');
  for (const sources of [
    { envelopeIso: '2024-05-06T00:00:00+03:00' },
    { zone: 'Europe/Istanbul' },
  ]) {
    const clock = resolveCountryClock(sources);
    expect(clockTime(countryNow(clock, evening))).toBe('2024-05-07 01:30:20');
    expect(clockTime(countryToday(clock, evening))).toBe('2024-05-07 00:00:00');
  }
  expect(countryToday(null, evening)).toBeNull();
});

test('a clock is known by its zone, or by its offset as it was written', () => {
  const keyOf = (envelopeIso: string) => countryClockKey(resolveCountryClock({ envelopeIso }));
  expect(keyOf('2024-05-06T00:00:00+0300')).toBe('offset:+0300');
  // Another week gives the same key, because only the offset's text enters it, not the date.
  expect(keyOf('2024-05-13T00:00:00+0300')).toBe('offset:+0300');
  expect(countryClockKey(resolveCountryClock({ zone: 'Europe/Istanbul' }))).toBe(
    'zone:Europe/Istanbul',
  );
  expect(countryClockKey(null)).toBe('');
});

// The week's Thursday decides: for 2021-01-03 it is 2020-12-31, day 366, and 366 / 7 rounds up to
// 53.
test.each([
  ['2024-12-30', 1],
  ['2021-01-03', 53],
  ['2026-01-01', 1],
  ['2024-05-08', 19],
])('%s lies in week %i', (key, week) => {
  expect(getISOWeekNumber(day(key))).toBe(week);
});

test('days are counted on the calendar, whatever the clocks do', () => {
  expect(shiftDayKey('2024-03-30', 2)).toBe('2024-04-01');
  expect(shiftDayKey('2024-12-31', 1)).toBe('2025-01-01');
  expect(mondayOf('2024-05-12')).toBe('2024-05-06');
  expect(mondayOf('2024-05-06')).toBe('2024-05-06');
  // Month 00 counts as missing, and "06T10" is not a number.
  expect([mondayOf(''), dateFromDayKey('2024-00-06'), dateFromDayKey('2024-05-06T10')]).toEqual([
    null,
    null,
    null,
  ]);
});

test('the highlighted day is the chosen one, else today, else the first', () => {
  const week = {
    start: '2024-05-06T00:00:00+03:00',
    end: '2024-05-12T23:59:59+03:00',
    is_current: true,
  };
  const wednesday = day('2024-05-08');
  const highlighted = (...args: Parameters<typeof resolveSelectedDay>) =>
    dayKey(resolveSelectedDay(...args));
  expect(highlighted(week, day('2024-05-10'), wednesday)).toBe('2024-05-10');
  // The 13th lies outside the week, so today takes over.
  expect(highlighted(week, day('2024-05-13'), wednesday)).toBe('2024-05-08');
  // Today lies within these dates, yet without is_current the first day wins.
  expect(highlighted({ ...week, is_current: false }, null, wednesday)).toBe('2024-05-06');
  expect(isWithinWeek({ ...week, end: '' }, day('2024-05-08'))).toBe(false);
});
