import { dateFormat } from '@/utils/dateFormat';
import { localDayKey } from '@/utils/localDayKey';
import { parseCountryWallClock } from './wallClock';

const DAY_MS = 86_400_000;

const addDays = (date: Date, days: number): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

/** 0 for Monday, 6 for Sunday. */
export const weekdayIndex = (date: Date): number => (date.getDay() + 6) % 7;

/** Midnight of the Monday on or before the date. */
export const startOfWeek = (date: Date): Date => addDays(date, -weekdayIndex(date));

/** The week's number by ISO 8601: a week belongs to the year of its Thursday. */
export function getISOWeekNumber(date: Date): number {
  const toThursday = 3 - weekdayIndex(date);
  // In UTC, where every day has the same length.
  const thursday = new Date(
    Date.UTC(date.getFullYear(), date.getMonth(), date.getDate() + toThursday),
  );
  const daysSinceNewYear =
    (thursday.getTime() - Date.UTC(thursday.getUTCFullYear(), 0, 1)) / DAY_MS;
  return Math.ceil((daysSinceNewYear + 1) / 7);
}

/** Midnight of a day written as YYYY-MM-DD; null for any other text. */
export function dateFromDayKey(key: string): Date | null {
  const [year, month, day] = key.split('-').map(Number);
  return year && month && day ? new Date(year, month - 1, day) : null;
}

export function shiftDayKey(key: string, days: number): string | null {
  const date = dateFromDayKey(key);
  return date && localDayKey(addDays(date, days));
}

/** The day that the text begins with and the six after it; none when it begins with no day. */
export function daysOfWeek(firstDay: string): Date[] {
  const first = dateFromDayKey(firstDay.slice(0, 10));
  return first ? Array.from({ length: 7 }, (_, index) => addDays(first, index)) : [];
}

/** The day key of the Monday on or before the day. */
export function mondayOf(key: string): string | null {
  const date = dateFromDayKey(key);
  return date && localDayKey(startOfWeek(date));
}

/** A week as the server names it: its first and last moment on the country's clock. */
export interface CountryWeek {
  start: string;
  end: string;
  is_current: boolean;
}

const isBetween = (first: Date, last: Date, date: Date): boolean => {
  const key = localDayKey(date);
  return localDayKey(first) <= key && key <= localDayKey(last);
};

export function isWithinWeek(week: Pick<CountryWeek, 'start' | 'end'>, date: Date): boolean {
  const start = parseCountryWallClock(week.start);
  const end = parseCountryWallClock(week.end);
  return start !== null && end !== null && isBetween(start, end, date);
}

export const isWithinLocalWeek = (firstDay: Date, date: Date): boolean =>
  isBetween(firstDay, addDays(firstDay, 6), date);

/** The day to highlight in a week: the chosen one, else today, else the first. */
export function resolveSelectedDay(week: CountryWeek, selectedDay: Date | null, today: Date): Date {
  const start = parseCountryWallClock(week.start);
  if (!start) return today;
  if (selectedDay && isWithinWeek(week, selectedDay)) return selectedDay;
  return week.is_current && isWithinWeek(week, today) ? today : start;
}

/** The same while the week is still being loaded. */
export function resolvePendingSelectedDay(
  firstDay: Date,
  selectedDay: Date | null,
  today: Date,
): Date {
  if (selectedDay && isWithinLocalWeek(firstDay, selectedDay)) return selectedDay;
  return isWithinLocalWeek(firstDay, today) ? today : firstDay;
}

type TranslateDay = (
  key: 'v3.tasks.day.label' | 'v3.tasks.day.todayLabel',
  values: { weekday: string; dayNumber: string },
) => string;

/** What a screen reader says for a day in a strip of days. */
export function dayCellA11yLabel(
  date: Date,
  localeTag: string,
  isToday: boolean,
  t: TranslateDay,
): string {
  return t(isToday ? 'v3.tasks.day.todayLabel' : 'v3.tasks.day.label', {
    weekday: dateFormat(localeTag, { weekday: 'long' }).format(date),
    dayNumber: dateFormat(localeTag, { day: 'numeric', month: 'long' }).format(date),
  });
}
