import { dateFormat, WEEKDAY_AND_DATE } from './dateFormat';
import { localDayKey } from './localDayKey';
import { twoDigits } from './twoDigits';

// The servers write days and times by the clock of the coaching's country. They are shown as they
// are written: no function here knows of time zones.

export const SESSION_DURATION_MINUTES = 30;

const numbersOf = (text: string, separator: string) => text.split(separator).map(Number);

/** Midnight on the phone's calendar of the day that a date or date-time begins with. */
export function localDateFromIso(iso: string): Date {
  const [year = 0, month = 1, day = 1] = numbersOf(iso.slice(0, 10), '-');
  return new Date(year, month - 1, day);
}

/** The HH:MM that is written in a date-time. */
export const wallClockTime = (iso: string): string => iso.slice(11, 16);

export const toIsoDay = localDayKey;

export function addWallClockMinutes(time: string, minutes: number): string {
  const [hour = 0, minute = 0] = numbersOf(time, ':');
  const total = hour * 60 + minute + minutes;
  return `${twoDigits(Math.floor(total / 60) % 24)}:${twoDigits(total % 60)}`;
}

export const slotEndTime = (start: string, minutes = SESSION_DURATION_MINUTES): string =>
  addWallClockMinutes(wallClockTime(start), minutes);

/** Such as "Monday, January 13" or "13 Ocak Pazartesi". */
export const formatBookingDay = (date: Date, localeTag: string): string =>
  dateFormat(localeTag, WEEKDAY_AND_DATE).format(date);

/** Such as "27 January – 2 February 2025"; what both ends share is written once. */
export function formatBookingWeekRange(first: Date, last: Date, localeTag: string): string {
  const month = dateFormat(localeTag, { month: 'long' });
  const dayAndMonth = (date: Date) => `${date.getDate()} ${month.format(date)}`;
  const year = last.getFullYear();
  if (first.getFullYear() !== year) {
    return `${dayAndMonth(first)} ${first.getFullYear()} – ${dayAndMonth(last)} ${year}`;
  }
  const start = first.getMonth() === last.getMonth() ? first.getDate() : dayAndMonth(first);
  return `${start} – ${dayAndMonth(last)} ${year}`;
}
