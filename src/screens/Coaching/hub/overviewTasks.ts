import type { CounselingOverview } from '@/data/coaching/counselingRecords';

type TasksBlock = NonNullable<CounselingOverview['tasks']>;
type OverviewTask = TasksBlock['items'][number];

/** What the task is about, in the first words that it has for it; may be empty. */
export function resolveOverviewTaskTitle({ subject, unit, course, resource }: OverviewTask) {
  const details = resource?.details;
  return (
    subject?.name ||
    (unit ?? course)?.name ||
    details?.textbook_name ||
    details?.channel_name ||
    details?.exam_name ||
    ''
  );
}

/** An unreadable date counts as later than all others. */
const timeOf = ({ task_date }: OverviewTask) => {
  const time = Date.parse(task_date);
  return Number.isNaN(time) ? Number.MAX_VALUE : time;
};

export const byTaskDate = (items: readonly OverviewTask[]): OverviewTask[] =>
  [...items].sort((a, b) => timeOf(a) - timeOf(b));
