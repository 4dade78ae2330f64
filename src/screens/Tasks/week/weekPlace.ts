import type { CounselingCalendarWeek } from '@/data/tasks/counselingTasks';
import { dayKey, mondayOf, shiftDayKey } from '@/utils/countryClock';
import { isoDay } from './weekBuckets';

/** -1 back, 1 ahead; 0 when nothing was stepped over. */
export type Direction = -1 | 0 | 1;

/** Where in the coach's weeks the student is. */
export interface WeekPlace {
  /** Null for the present week. */
  requestedWeek: number | null;
  tappedDay: string | null;
  /** The weekday that a step to another week keeps, counted from the week's first day. */
  carriedWeekday: number | null;
  /** The first day of the requested week, until the server names it. */
  pendingStart: string | null;
  /** Of the last move. */
  direction: Direction;
}

export const HERE_AND_NOW: WeekPlace = {
  requestedWeek: null,
  tappedDay: null,
  carriedWeekday: null,
  pendingStart: null,
  direction: 0,
};

export interface HeaderWeek {
  start: string;
  /** Unknown until the present week has been read. */
  number: number | null;
}

/** The week to name above the days. */
export function headerWeekOf(
  place: WeekPlace,
  /** Null while the one of the week before stands in. */
  calendar: CounselingCalendarWeek | null,
  today: string,
): HeaderWeek | null {
  if (calendar) {
    return { start: isoDay(calendar.week_start_date), number: calendar.selected_week };
  }
  const start = (place.requestedWeek !== null && place.pendingStart) || mondayOf(today);
  return start ? { start, number: place.requestedWeek } : null;
}

export function selectedDayOf(
  place: WeekPlace,
  days: readonly Date[],
  currentWeek: number | undefined,
  today: string,
): string | null {
  const keys = days.map(dayKey);
  const isCurrentWeek = place.requestedWeek === null || place.requestedWeek === currentWeek;
  const carried = place.carriedWeekday === null ? undefined : keys[place.carriedWeekday];
  const ofToday = isCurrentWeek && keys.includes(today) ? today : undefined;
  return place.tappedDay ?? carried ?? ofToday ?? keys[0] ?? null;
}

interface Step {
  week: number;
  direction: -1 | 1;
  shownStart: string | null;
  shownDays: readonly Date[];
  selectedDay: string | null;
}

/** The same weekday in the week before or after. */
export function stepped({ week, direction, shownStart, shownDays, selectedDay }: Step): WeekPlace {
  const weekday = shownDays.findIndex((day) => dayKey(day) === selectedDay);
  return {
    requestedWeek: week,
    tappedDay: null,
    carriedWeekday: weekday < 0 ? null : weekday,
    pendingStart: shownStart && shiftDayKey(shownStart, 7 * direction),
    direction,
  };
}

export function tapped(place: WeekPlace, day: string, selectedDay: string | null): WeekPlace {
  if (day === selectedDay) return place;
  const direction = day > (selectedDay ?? day) ? 1 : -1;
  return {
    ...place,
    tappedDay: day,
    carriedWeekday: null,
    direction: selectedDay === null ? place.direction : direction,
  };
}
