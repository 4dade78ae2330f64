import type { Coaching } from '../../record/coaching';
import { readContent } from '../../record/content';
import { dayInTurkey, daysSinceMonday, inTurkey } from '../../record/countryTime';

type TimesByWeekday = Record<string, string[]>;

type BookingPlan = {
  session_minutes: number;
  bookable_weeks: number;
  times: { even_weeks: TimesByWeekday; odd_weeks: TimesByWeekday };
  /** Counted from the present week. */
  weeks_without_times: number[];
};

const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];
const DAY = 86_400_000;

const bookingPlan = readContent<BookingPlan>('plan/booking.json');

/** The weeks of the coach are numbered from the beginning of the season. */
const PRESENT_WEEK = 29;

const isEvenWeek = (monday: string) => {
  const thursday = new Date(Date.parse(monday) + 3 * DAY);
  const dayOfYear = (thursday.getTime() - Date.UTC(thursday.getUTCFullYear(), 0, 1)) / DAY;
  return (Math.floor(dayOfYear / 7) + 1) % 2 === 0;
};

const keyOf = (ahead: number) =>
  ahead >= 0 && ahead < bookingPlan.bookable_weeks ? String(PRESENT_WEEK + ahead) : null;

/** Which week a key names, counted from the present one; nothing for one that can't be booked. */
export function weekOfKey(key = String(PRESENT_WEEK)): number | undefined {
  const ahead = Number(key) - PRESENT_WEEK;
  return keyOf(ahead) === key ? ahead : undefined;
}

/** Half an hour after its start, by the clock of Turkey. */
export const endOf = (start: string) =>
  inTurkey(Date.parse(start) + bookingPlan.session_minutes * 60_000);

/** One week of the coach's free times. A week in which the student has a session offers none. */
export function slotsWeek(coaching: Coaching, ahead: number) {
  const days = WEEKDAYS.map((_, day) => dayInTurkey(ahead * 7 + day - daysSinceMonday()));
  const [monday = '', sunday = ''] = [days[0], days.at(-1)];
  const { times, weeks_without_times } = bookingPlan;
  const byWeekday = isEvenWeek(monday) ? times.even_weeks : times.odd_weeks;

  const held = [...coaching.appointments, ...coaching.sessions].find(({ start }) =>
    days.includes(start.slice(0, 10)),
  );
  const spent = coaching.spentDays.find((day) => days.includes(day));
  const session = held ?? (spent ? { start: spent } : null);
  const isOpen = !session && !weeks_without_times.includes(ahead);
  const now = inTurkey(Date.now());

  return {
    prev_week: keyOf(ahead - 1),
    next_week: keyOf(ahead + 1),
    selected_week: keyOf(ahead),
    current_week: keyOf(0),
    week_start_date: monday,
    week_end_date: sunday,
    academic_year_last_date: dayInTurkey(63),
    dates: days.map((date, day) => ({
      date,
      times: (isOpen ? (byWeekday[WEEKDAYS[day] ?? ''] ?? []) : [])
        .map((time) => `${date}T${time}:00+03:00`)
        .filter((start) => start > now && !coaching.takenTimes.includes(start)),
    })),
    session,
  };
}

export const bookableWeeks = (coaching: Coaching) =>
  Array.from({ length: bookingPlan.bookable_weeks }, (_, ahead) => slotsWeek(coaching, ahead));
