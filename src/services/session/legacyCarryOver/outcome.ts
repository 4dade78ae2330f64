import { ApiError, RefreshRejectedError } from '@/api/ApiError';
import { isNetworkError } from '@/utils/requestFailure';

export type LegacyCarryOverOutcome =
  | 'success'
  | 'account_state'
  | 'no_profile'
  | 'refused'
  | 'ineligible'
  | 'malformed'
  /** Worth another try at a later start. */
  | 'transient'
  | 'exhausted';

/** The whole try took longer than it may. */
export class TimedOutError extends Error {
  override name = 'TimedOutError';
  override message = 'The carry-over took too long';
}

/** The answer to the handoff held no token. */
export class MalformedHandoffError extends Error {
  override name = 'MalformedHandoffError';
}

export function classify(error: unknown): 'refused' | 'malformed' | 'transient' | 'ineligible' {
  if (error instanceof RefreshRejectedError) return 'refused';
  if (error instanceof MalformedHandoffError) return 'malformed';
  if (isNetworkError(error) || !(error instanceof ApiError)) return 'transient';
  if (error.status === 403) return 'ineligible';
  return error.status === 429 || error.status >= 500 ? 'transient' : 'refused';
}

export function reasonOf(error: unknown): string {
  if (error instanceof ApiError) return String(error.status);
  return error instanceof Error ? error.name : typeof error;
}
