import type { CounselingCalendarWeek } from '@/data/tasks/counselingTasks';

const DAY_MS = 86_400_000;
const MAX_CORRECTION_STEPS = 2;

/** The way to the week of a task: one jump to where it should be, then single steps. */
export interface WeekWalk {
  /** Asked now; null for the present one. */
  week: number | null;
  visited: readonly number[];
  hasJumped: boolean;
  corrections: number;
}

export const walkFrom = (week: number | null): WeekWalk => ({
  week,
  visited: [],
  hasJumped: false,
  corrections: 0,
});

const daysBetween = (first: string, last: string) =>
  (Date.parse(`${last}T00:00:00Z`) - Date.parse(`${first}T00:00:00Z`)) / DAY_MS;

function targetOf(walk: WeekWalk, calendar: CounselingCalendarWeek, day: string): number | null {
  const firstDay = calendar.week_start_date.slice(0, 10);
  const isBefore = day < firstDay;
  if (!isBefore && day <= calendar.week_end_date.slice(0, 10)) return null;
  const neighbour = isBefore ? calendar.prev_week : calendar.next_week;
  if (walk.hasJumped) return walk.corrections < MAX_CORRECTION_STEPS ? neighbour : null;
  const weeks = Math.floor(daysBetween(firstDay, day) / 7);
  return neighbour === null || !weeks ? null : calendar.selected_week + weeks;
}

/**
 * The next step towards the day of a task that the week does not hold; null when there is none.
 * @param taskDate begins with the day
 */
export function walkOn(
  walk: WeekWalk,
  calendar: CounselingCalendarWeek,
  taskDate: string,
): WeekWalk | null {
  const week = targetOf(walk, calendar, taskDate.slice(0, 10));
  if (week === null || walk.visited.includes(week)) return null;
  return {
    week,
    visited: [...walk.visited, ...(walk.week === null ? [] : [walk.week]), week],
    hasJumped: true,
    corrections: walk.corrections + (walk.hasJumped ? 1 : 0),
  };
}
