/*
 * Describes the tasks that a coach plans for a student and builds the year's list from
 * `plan/tasks.json`. The content names the counselor once, beside tasks that lack one, and
 * `tasksOfTheYear` joins the two into full tasks.
 */
import { readContent } from './content';

type Named = { name: string } | null;
type Path = { id: number; name: string; question_count: number };

export type Achievement = {
  duration: number;
  question_count?: number;
  correct?: number;
  incorrect?: number;
  raw?: { path: number; correct: number; incorrect: number }[];
  net?: number;
};

/** What the coach has planned for a day. */
export type Task = {
  id: number;
  task_date: string;
  /** 1: solve questions, 2: study a topic, 3: take a mock exam, 99: anything else. */
  resource_type: number;
  educational_course_item: Named;
  educational_unit_item: Named;
  educational_subject_item: Named;
  schema_item?: Named;
  resource: { details: { paths?: Path[]; [field: string]: unknown } } | null;
  question_count: number | null;
  optimal_duration: number | null;
  note: string | null;
  counselor: { first_name: string; last_name: string; picture: string | null };
  is_achieved: boolean;
  achievement: Achievement | null;
  is_disabled?: boolean;
};

type Content = { counselor: Task['counselor']; tasks: Omit<Task, 'counselor'>[] };

export function tasksOfTheYear(): Task[] {
  const { counselor, tasks } = readContent<Content>('plan/tasks.json');
  // Each task is a new object, but all of them point to the same `counselor`: a change made
  // through one task shows in the others.
  return tasks.map((task) => ({ ...task, counselor }));
}
