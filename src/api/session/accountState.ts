import { ApiError, parseErrorBody } from '@/api/ApiError';

/** Why an account may not use the app; null when it may. */
export type AccountState = 'disabled' | 'inactive' | 'notStudent' | null;

export function isAccountDisabledError(error: unknown): boolean {
  return (
    error instanceof ApiError &&
    error.status === 403 &&
    parseErrorBody(error)?.error === 'account_disabled'
  );
}
