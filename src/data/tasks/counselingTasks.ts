import { type InferOutput, number, optional, string, union } from 'valibot';
import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import {
  flagOr,
  inner,
  listOf,
  numberOr,
  numberOrNull,
  readAs,
  requiredListOf,
  requiredNumber,
  requiredText,
  shape,
  text,
  textOr,
  textOrNull,
} from '@/utils/shape';

export const ResourceType = {
  QuestionPractice: 1,
  ConceptStudy: 2,
  MockTest: 3,
  Other: 99,
} as const;

const calendarWeek = shape({
  /** Its days begin with YYYY-MM-DD; the last one belongs to the week. */
  week_start_date: requiredText(),
  week_end_date: requiredText(),
  /** Weeks are known by their number; null where there is no neighbour. */
  selected_week: requiredNumber(),
  current_week: requiredNumber(),
  prev_week: inner(requiredNumber()),
  next_week: inner(requiredNumber()),
});

export type CounselingCalendarWeek = InferOutput<typeof calendarWeek>;

/** Goes back to the server as it came. */
const pathId = union([string(), number()]);
export type PathId = InferOutput<typeof pathId>;

const named = inner(shape({ name: textOr('') }));

/** A book, a video channel, or a mock exam, which is the one with paths. */
const resourceDetails = shape({
  textbook_name: text,
  channel_name: text,
  exam_name: textOrNull,
  exam_type: inner(shape({ display: textOr('') })),
  /** The subjects of the exam, in the order to show. */
  paths: optional(listOf(shape({ id: pathId, name: textOr(''), question_count: numberOr(0) }))),
});

/** Which fields it has follows from the kind of task; durations are in minutes. */
const achievement = shape({
  duration: numberOr(0),
  question_count: numberOr(0),
  correct: numberOr(0),
  incorrect: numberOr(0),
  raw: listOf(shape({ path: pathId, correct: numberOr(0), incorrect: numberOr(0) })),
  net: numberOr(0),
});

const counselingTask = shape({
  id: requiredNumber(),
  /** Begins with the day, as YYYY-MM-DD. */
  task_date: requiredText(),
  resource_type: numberOr(ResourceType.Other),
  educational_subject_item: named,
  educational_unit_item: named,
  educational_course_item: named,
  schema_item: named,
  schema: named,
  resource: inner(shape({ details: inner(resourceDetails) })),
  question_count: numberOrNull,
  optimal_duration: numberOrNull,
  note: textOrNull,
  counselor: inner(shape({ first_name: textOr(''), last_name: textOr(''), picture: textOrNull })),
  is_achieved: flagOr(false),
  achievement: inner(achievement),
  /** The task follows the student's work in the app: no result can be entered. */
  is_disabled: flagOr(false),
});

export type CounselingTask = InferOutput<typeof counselingTask>;

/** A result as the student enters it; durations are in minutes. */
export type TaskCompleteBody =
  | { duration: number }
  | { duration: number; question_count: number; correct: number; incorrect: number }
  | {
      duration: number;
      data: { path: PathId | undefined; correct: number; incorrect: number }[];
    };

const TASKS_QUERY_KEY_ROOT = 'counseling-tasks';

export const taskKeys = {
  all: [TASKS_QUERY_KEY_ROOT] as const,
  calendar: (week?: number | null) => [...taskKeys.all, 'calendar', week ?? 'current'] as const,
  week: (week?: number | null) => [...taskKeys.all, 'week', week ?? 'current'] as const,
};

const COUNSELING_URL = `${API_BASE_URL}/counseling/v2`;

/** Without a week, the one that holds today. */
export async function fetchCounselingCalendar(
  week?: number | null,
): Promise<CounselingCalendarWeek> {
  const path = week == null ? '' : `${week}/`;
  return readAs(calendarWeek, await apiGet(`${COUNSELING_URL}/calendar/${path}`));
}

export async function fetchCounselingTasks(week?: number | null): Promise<CounselingTask[]> {
  const query = week == null ? '' : `?week=${week}`;
  return readAs(requiredListOf(counselingTask), await apiGet(`${COUNSELING_URL}/tasks/${query}`));
}

export const completeCounselingTask = (id: number, body: TaskCompleteBody): Promise<void> =>
  apiPost(`${COUNSELING_URL}/tasks/${id}/complete/`, body);
