import {
  type ApiError,
  apiErrorKey,
  hasStatus,
  isFilledText,
  parseErrorBody,
} from '@/api/ApiError';
import { asObject } from '@/utils/jsonObject';

export type AttemptFinished = {
  finishedAt: string;
  stats: {
    correct: number;
    incorrect: number;
    unanswered: number;
    success_rate: number;
  } | null;
};

export function isAttemptFinishedError(error: unknown): error is ApiError {
  return hasStatus(error, 409) && apiErrorKey(error) === 'attempt_finished';
}

function readAttemptStats(value: unknown): AttemptFinished['stats'] {
  const { correct, incorrect, unanswered, success_rate } = asObject(value) ?? {};
  return typeof correct === 'number' &&
    typeof incorrect === 'number' &&
    typeof unanswered === 'number' &&
    typeof success_rate === 'number'
    ? { correct, incorrect, unanswered, success_rate }
    : null;
}

export function attemptFinishedOf(error: unknown): AttemptFinished | null {
  if (!isAttemptFinishedError(error)) return null;
  const data = asObject(parseErrorBody(error)?.data);
  if (!isFilledText(data?.finished_at)) return null;
  return { finishedAt: data.finished_at, stats: readAttemptStats(data.stats) };
}
