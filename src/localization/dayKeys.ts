import { dateFormat, LONG_DATE } from '@/utils/dateFormat';

/** Local midnight of a day written as YYYY-MM-DD. */
export function parseDayKey(dayKey: string): Date {
  const [year = Number.NaN, month = Number.NaN, day = Number.NaN] = dayKey.split('-').map(Number);
  return new Date(year, month - 1, day);
}

/** A day with its month written out, such as "31 Ocak 2025"; nothing for a text that is no day. */
export function longDate(dayKey: string, localeTag: string): string {
  const day = parseDayKey(dayKey);
  return Number.isNaN(day.getTime()) ? '' : dateFormat(localeTag, LONG_DATE).format(day);
}
