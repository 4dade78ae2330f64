import { resolveQueryScreenState } from '@/components/ui/queryState';
import {
  type OnboardingChecklist,
  RECORDING_PERMISSION_DENIED,
  RECORDING_PERMISSION_GRANTED,
} from '@/data/coaching/counselingRecords';
import { compact } from '@/utils/jsonObject';
import type { OnboardingTaskDetail } from './copy';

type TaskCopy = {
  title: string;
  description: string;
  detail?: OnboardingTaskDetail;
  /** What the student has answered, in words. */
  answered?: { granted: string; denied: string };
};

export type ChecklistCopy = {
  title: string;
  description: string;
  /** By the server's keys; a task without copy is not shown. */
  tasks: Partial<Record<string, TaskCopy>>;
};

export type ChecklistTask = {
  id: string;
  title: string;
  description: string;
  detail?: OnboardingTaskDetail;
  completed: boolean;
  completedMeta?: string;
};

export type OnboardingChecklistView = {
  state: 'loading' | 'error' | 'default';
  data: { title: string; description: string; tasks: ChecklistTask[] };
  offline: boolean;
  /** Also counts the tasks that are not shown. */
  allComplete: boolean;
};

function metaOf(key: string, checklist: OnboardingChecklist, copy: TaskCopy): string | undefined {
  if (key === 'google_account') return checklist.google_account?.user_email;
  if (key !== 'recording_permission') return undefined;
  const answer = checklist.recording_permission?.value;
  if (answer === RECORDING_PERMISSION_GRANTED) return copy.answered?.granted;
  return answer === RECORDING_PERMISSION_DENIED ? copy.answered?.denied : undefined;
}

type ChecklistInput = {
  status: 'pending' | 'error' | 'success';
  checklist: OnboardingChecklist | null;
  copy: ChecklistCopy;
  isPaused?: boolean;
  isOnline?: boolean;
};

/** What the card of the student's first tasks shows. */
export function resolveOnboardingChecklist({
  status,
  checklist,
  copy: { title, description, tasks: copyOf },
  isPaused = false,
  isOnline = true,
}: ChecklistInput): OnboardingChecklistView {
  const face = resolveQueryScreenState({
    isPending: status === 'pending',
    isPaused,
    isError: status === 'error' || (status === 'success' && !checklist),
    isOnline,
    hasData: checklist !== null,
  });
  if (face !== 'default' || !checklist) {
    return {
      state: face === 'loading' ? 'loading' : 'error',
      data: { title, description, tasks: [] },
      offline: face === 'offline',
      allComplete: false,
    };
  }
  const tasks = checklist.tasks.flatMap(({ key, is_completed: completed }): ChecklistTask[] => {
    const copy = copyOf[key];
    if (!copy) return [];
    const { answered: _, ...words } = copy;
    const completedMeta = completed ? metaOf(key, checklist, copy) : undefined;
    return [compact({ id: key, ...words, completed, completedMeta })];
  });
  return {
    state: 'default',
    data: { title, description, tasks },
    offline: false,
    allComplete:
      checklist.tasks.length > 0 && checklist.completed_task_count >= checklist.tasks.length,
  };
}
