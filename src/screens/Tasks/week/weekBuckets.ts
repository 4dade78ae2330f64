import type { WeekItem } from '@/components/tasks/taskModel';
import type { CounselingCalendarWeek } from '@/data/tasks/counselingTasks';
import { dateFromDayKey, dayKey, daysOfWeek } from '@/utils/countryClock';

export const isoDay = (text: string): string => text.slice(0, 10);

/** On the device's own calendar; null when the time can't be read. */
export function homeworkDay(dueAt: string): string | null {
  const due = new Date(dueAt);
  return Number.isNaN(due.getTime()) ? null : dayKey(due);
}

/** A coach's task belongs to the day that it names, homework to the day on which it is due. */
export const weekItemDay = (item: WeekItem): string | null =>
  item.kind === 'coach' ? isoDay(item.task.task_date) : homeworkDay(item.item.due_at);

type DayBuckets = ReadonlyMap<string, readonly WeekItem[]>;

/**
 * The items by day: first every day of the week, in order, then those outside of it. A week whose
 * first or last day can't be read has no days of its own.
 */
export function bucketWeekItems(
  items: readonly WeekItem[],
  { week_start_date, week_end_date }: CounselingCalendarWeek,
): DayBuckets {
  const buckets = new Map<string, WeekItem[]>();
  const last = dateFromDayKey(isoDay(week_end_date));
  for (const day of daysOfWeek(week_start_date)) {
    if (last && day <= last) buckets.set(dayKey(day), []);
  }
  for (const item of items) {
    const day = weekItemDay(item);
    if (day === null) continue;
    const bucket = buckets.get(day);
    if (bucket) bucket.push(item);
    else buckets.set(day, [item]);
  }
  return buckets;
}
