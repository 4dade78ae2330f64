import type { FetchedWeek } from '@/data/liveCourses/useLiveCourseWeek';
import { countryToday, dayKey } from '@/utils/countryClock';

/** The day that it was in the student's country when the week was read. */
export function countryTodayKey({ start, fetchedAt }: FetchedWeek): string | undefined {
  const today = countryToday({ kind: 'offset', iso: start }, new Date(fetchedAt));
  return today ? dayKey(today) : undefined;
}

/** The weekday that the student looks at, while the week has it; else today, else the first day. */
export function resolveWeekdayIndex(week: FetchedWeek, chosen: number | undefined): number {
  if (chosen !== undefined && week.results[chosen]) return chosen;
  const today = countryTodayKey(week);
  return Math.max(
    0,
    week.results.findIndex(({ day }) => day === today),
  );
}
