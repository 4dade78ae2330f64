import type { WeekItem } from '@/components/tasks/taskModel';
import type { CounselingCalendarWeek } from '@/data/tasks/counselingTasks';
import { dayKey, shiftDayKey } from '@/utils/countryClock';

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

/** The items by day: first every day of the week, in order, then those outside of it. */
export function bucketWeekItems(
  items: readonly WeekItem[],
  { week_start_date, week_end_date }: CounselingCalendarWeek,
): DayBuckets {
  const buckets = new Map<string, WeekItem[]>();
  const last = isoDay(week_end_date);
  for (
    let day: string | null = isoDay(week_start_date);
    day !== null && day <= last;
    day = shiftDayKey(day, 1)
  ) {
    buckets.set(day, []);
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
