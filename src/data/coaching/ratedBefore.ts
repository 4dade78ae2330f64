import { type ApiError, apiErrorKey, hasStatus, parseErrorBody } from '@/api/ApiError';
import { asObject } from '@/utils/jsonObject';

export function isAlreadyEvaluatedError(error: unknown): error is ApiError {
  return hasStatus(error, 409) && apiErrorKey(error) === 'already_evaluated';
}

/** The rating that the student gave earlier. */
export function readAlreadyEvaluatedRating(error: unknown): number | null {
  if (!isAlreadyEvaluatedError(error)) return null;
  const rating = asObject(parseErrorBody(error)?.data)?.rating;
  return typeof rating === 'number' ? rating : null;
}
