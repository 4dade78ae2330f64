import { ApiError } from '@/api/ApiError';
import { isAccountDisabledError } from '@/api/session/accountState';
import { isNetworkError } from '@/utils/requestFailure';

export type ProfileLoadFailure = 'offline' | 'rejected' | 'rate_limited' | 'server' | null;

/** How the launch explains a failed profile read; null when an account state explains it instead. */
export function profileLoadFailure(error: unknown): ProfileLoadFailure {
  if (isNetworkError(error)) return 'offline';
  if (!(error instanceof ApiError)) return 'rejected';
  if (isAccountDisabledError(error)) return null;
  if (error.status === 429) return 'rate_limited';
  return error.status >= 500 ? 'server' : 'rejected';
}
