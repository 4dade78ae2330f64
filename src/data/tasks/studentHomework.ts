import type { InferOutput } from 'valibot';
import { apiErrorKey, hasStatus } from '@/api/ApiError';
import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import {
  flagOrNull,
  inner,
  listOf,
  numberOr,
  numberOrNull,
  readAs,
  requiredFlag,
  requiredNumber,
  requiredText,
  resultsOf,
  shape,
  textOr,
  textOrNull,
  wholeNumberOr,
} from '@/utils/shape';

const homeworkQuestion = shape({
  /** Its number within the homework, by which it is known. */
  position: requiredNumber(),
  image_url: textOr(''),
  option_count: wholeNumberOr(5, 1, 5),
  /** Options are counted from 0; null while unanswered. */
  chosen_option_index: numberOrNull,
  is_correct: flagOrNull,
  correct_option_index: numberOrNull,
  answered_at: textOrNull,
});

const studentHomework = shape({
  id: requiredNumber(),
  /** "completed", "completed_late", "overdue", or another for what is open. */
  status: textOr(''),
  question_count: numberOr(0),
  answered_count: numberOr(0),
  assigned_by: inner(shape({ first_name: textOr(''), last_name: textOr('') })),
  classroom: inner(shape({ name: textOr('') })),
  topics: listOf(shape({ name: textOr('') })),
  due_at: textOr(''),
  started_at: textOrNull,
  completed_at: textOrNull,
  /** "failed" when the questions could not be made. */
  preparation_state: textOr(''),
  /** Only in the answer for a single homework. */
  questions: listOf(homeworkQuestion),
});

export type HomeworkQuestion = InferOutput<typeof homeworkQuestion>;
export type StudentHomework = InferOutput<typeof studentHomework>;

const homeworkPage = shape({ results: resultsOf(studentHomework), next: textOrNull });

const homeworkAnswer = shape({
  position: requiredNumber(),
  chosen_option_index: requiredNumber(),
  is_correct: requiredFlag(),
  correct_option_index: numberOrNull,
  answered_count: requiredNumber(),
  question_count: requiredNumber(),
  status: requiredText(),
  started_at: textOrNull,
  completed_at: textOrNull,
});

/** A stored answer and how the homework stands with it. */
export type HomeworkAnswerResult = InferOutput<typeof homeworkAnswer>;

const STUDENT_HOMEWORK_QUERY_KEY_ROOT = 'student-homework';

export const studentHomeworkKeys = {
  all: [STUDENT_HOMEWORK_QUERY_KEY_ROOT] as const,
  list: () => [...studentHomeworkKeys.all, 'list'] as const,
  detail: (id?: number | null) => [...studentHomeworkKeys.all, 'detail', id ?? -1] as const,
};

const HOMEWORK_URL = `${API_BASE_URL}/v5/students/homework`;

type PageRequest = { page: number; size: number };

export async function fetchStudentHomeworkPage({ page, size }: PageRequest) {
  return readAs(homeworkPage, await apiGet(`${HOMEWORK_URL}/?page=${page}&size=${size}`));
}

/** One homework with its questions. */
export async function fetchStudentHomework(id: number): Promise<StudentHomework> {
  return readAs(studentHomework, await apiGet(`${HOMEWORK_URL}/${id}/`));
}

export async function answerHomeworkQuestion(
  id: number,
  position: number,
  body: { chosen_option_index: number },
): Promise<HomeworkAnswerResult> {
  const address = `${HOMEWORK_URL}/${id}/questions/${position}/answer/`;
  return readAs(homeworkAnswer, await apiPost(address, body));
}

const REFUSALS = ['homework_not_ready', 'question_already_answered', 'invalid_option'] as const;

type HomeworkErrorKey = (typeof REFUSALS)[number];

/** Why homework or an answer was refused, as far as the server has a word for it. */
export function homeworkErrorKey(error: unknown): HomeworkErrorKey | null {
  const key = apiErrorKey(error);
  return REFUSALS.find((refusal) => refusal === key) ?? null;
}

const hasConflict = (error: unknown, key: HomeworkErrorKey) =>
  hasStatus(error, 409) && homeworkErrorKey(error) === key;

/** Its questions are still being made. */
export const isHomeworkNotReady = (error: unknown) => hasConflict(error, 'homework_not_ready');

export const isQuestionAlreadyAnswered = (error: unknown) =>
  hasConflict(error, 'question_already_answered');

/** The homework as it is after an answer. */
export function mergeHomeworkAnswer(
  homework: StudentHomework,
  answer: HomeworkAnswerResult,
): StudentHomework {
  const { position, chosen_option_index, is_correct, correct_option_index, ...progress } = answer;
  const withAnswer = (question: HomeworkQuestion): HomeworkQuestion => ({
    ...question,
    chosen_option_index,
    is_correct,
    correct_option_index,
    answered_at: question.answered_at ?? new Date().toISOString(),
  });
  return {
    ...homework,
    ...progress,
    questions: homework.questions.map((question) =>
      question.position === position ? withAnswer(question) : question,
    ),
  };
}
