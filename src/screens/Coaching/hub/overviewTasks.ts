import type { CounselingOverview } from '@/data/coaching/counselingRecords';
import { type OverviewFlags, resolveWaitingFace } from './cardFace';
import type { HubCardFace } from './hubCard';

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

type TasksInput = Omit<OverviewFlags, 'hasData'> & { tasks: TasksBlock | null };

export type UpcomingTasksCardState = HubCardFace & { tasks: OverviewTask[]; totalOpen: number };

/** The tasks stand in the order of their dates. */
export function resolveUpcomingTasksCardState({
  tasks: block,
  ...flags
}: TasksInput): UpcomingTasksCardState {
  const nothing = { tasks: [], totalOpen: 0 };
  const waiting = resolveWaitingFace({ ...flags, hasData: block !== null });
  if (waiting) return { ...waiting, ...nothing };
  if (!block) return { state: 'error', retryFailed: flags.retryFailed ?? false, ...nothing };
  if (block.items.length === 0) return { state: 'empty', ...nothing };
  const tasks = [...block.items].sort((a, b) => timeOf(a) - timeOf(b));
  return { state: 'default', tasks, totalOpen: block.total_open ?? tasks.length };
}

export const upcomingTasksOverflowCount = (totalOpen: number, shown: number): number =>
  Math.max(0, totalOpen - shown);
