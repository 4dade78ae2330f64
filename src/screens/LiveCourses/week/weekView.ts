import type { QueryScreenState } from '@/components/ui/queryState';
import type { FetchedWeek } from '@/data/liveCourses/useLiveCourseWeek';

/**
 * What the student sees. On the way to another week, and after a failure there, the last week that
 * could be read stays on screen; before the first one there is none.
 */
export type WeekView =
  | { kind: 'shown'; week: FetchedWeek }
  | { kind: 'going'; week: FetchedWeek | undefined }
  | { kind: 'failed'; week: FetchedWeek | undefined; failedWeek: number | undefined };

export interface WeekRead {
  /** The number of the week that is read; the present one has none. */
  requested: number | undefined;
  /** What is known of that week. */
  week: FetchedWeek | undefined;
  status: QueryScreenState;
  /** Nothing newer is on its way. */
  isSettled: boolean;
}

const isSameReading = (one: FetchedWeek, other: FetchedWeek | undefined): boolean =>
  one.current === other?.current && one.fetchedAt === other.fetchedAt;

export function resolveWeekView(
  { requested, week, status, isSettled }: WeekRead,
  last: FetchedWeek | undefined,
): WeekView {
  const isOnScreen = week !== undefined && isSameReading(week, last);
  if (status === 'error' || status === 'offline') {
    // A week that is on screen and can't be read anew is no failed step.
    if (isOnScreen && requested !== undefined) return { kind: 'shown', week };
    return { kind: 'failed', week: last, failedWeek: requested ?? (week ?? last)?.current };
  }
  if (status === 'loading' || !week) return { kind: 'going', week: last };
  if (!last || isOnScreen || isSettled) return { kind: 'shown', week };
  return { kind: requested === last.current ? 'shown' : 'going', week: last };
}
