import type { CounselorSlotsWeek } from '@/data/coaching/counselingRecords';
import { localDateFromIso, toIsoDay, wallClockTime } from '@/utils/coachingDates';

export type BookingSlot = {
  /** The start as the server wrote it: what is booked. */
  value: string;
  label: string;
  /** The server has just refused it. */
  disabled?: boolean;
};

export type BookingDayAvailability = { date: Date; slots: BookingSlot[] };

export type EmptyWeekReason =
  | 'none'
  | 'other-week-bookable'
  | 'no-bookable-week'
  | 'weekly-session-used'
  | 'only-past-days'
  | 'coach-unavailable';

export type BookingWeekData = {
  /** Days that can be chosen, of the selected week and its neighbours. */
  availability: BookingDayAvailability[];
  /** The first day of the selected week that can be chosen. */
  defaultDate?: Date;
  emptyWeekReason: EmptyWeekReason;
};

type SlotsDay = CounselorSlotsWeek['dates'][number];

export const toBookingSlot = (start: string): BookingSlot => ({
  value: start,
  label: wallClockTime(start),
});

/** Whether a link names a day, and a time of that day, that there can be. */
export const isSlotAddress = (day: string, start: string): boolean =>
  toIsoDay(localDateFromIso(day)) === day &&
  start.startsWith(`${day}T`) &&
  !Number.isNaN(Date.parse(start));

/** Sessions are booked a day ahead at least. */
export const isSelectableDay = ({ date, times }: SlotsDay, today: Date): boolean =>
  times.length > 0 && date.slice(0, 10) > toIsoDay(today);

function whyEmpty(weeks: readonly CounselorSlotsWeek[], today: Date): EmptyWeekReason {
  const [selected, ...others] = weeks;
  const canBook = ({ dates }: CounselorSlotsWeek) =>
    dates.some((day) => isSelectableDay(day, today));
  if (!selected || canBook(selected)) return 'none';
  if (others.some(canBook)) return selected.session ? 'other-week-bookable' : 'none';
  const booked = weeks.filter(({ session }) => session).length;
  if (booked > 0) return booked === weeks.length ? 'weekly-session-used' : 'no-bookable-week';
  const hasTimes = weeks.some(({ dates }) => dates.some(({ times }) => times.length > 0));
  return hasTimes ? 'only-past-days' : 'coach-unavailable';
}

/**
 * What can be chosen in a week. A reason for an empty one is only given when all weeks are settled:
 * the next answer might have another.
 */
export function adaptSlotsToBookingData(
  weeks: readonly CounselorSlotsWeek[],
  today: Date,
  isSettled: boolean,
  refusedStart?: string,
): BookingWeekData {
  const toSlot = (start: string): BookingSlot =>
    start === refusedStart ? { ...toBookingSlot(start), disabled: true } : toBookingSlot(start);
  const selectable = ({ dates }: CounselorSlotsWeek) =>
    dates.filter((day) => isSelectableDay(day, today));
  const [first] = weeks[0] ? selectable(weeks[0]) : [];
  return {
    availability: weeks.flatMap(selectable).map(({ date, times }) => ({
      date: localDateFromIso(date),
      slots: times.map(toSlot),
    })),
    defaultDate: first && localDateFromIso(first.date),
    emptyWeekReason: isSettled ? whyEmpty(weeks, today) : 'none',
  };
}
