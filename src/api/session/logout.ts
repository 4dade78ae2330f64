import { authBreadcrumb } from '@/utils/logger';
import { raceAbort } from '@/utils/raceAbort';
import { ApiError } from '../ApiError';
import { postRefreshToken } from './authRequest';

const LOGOUT_TIMEOUT = 5000;

/** Revokes a refresh token on the server. */
export async function postLogout(refreshToken: string): Promise<void> {
  const deadline = new AbortController();
  const timer = setTimeout(() => deadline.abort(), LOGOUT_TIMEOUT);
  try {
    const response = await raceAbort(
      deadline.signal,
      () => postRefreshToken('/auth/logout', refreshToken, deadline.signal),
      'Aborted while waiting for logout response headers',
    );
    if (!response.ok) throw new ApiError(response.status, 'Logout failed');
  } catch (error) {
    if (deadline.signal.aborted && !(error instanceof ApiError)) {
      throw new ApiError(408, 'Logout timed out');
    }
    throw error;
  } finally {
    clearTimeout(timer);
  }
}

export function logoutFailureReason(error: unknown): string {
  if (!(error instanceof ApiError)) return 'network';
  return error.status === 408 ? 'timeout' : `http_${error.status}`;
}

/** Revokes a refresh token without keeping anybody waiting; a failure leaves only a trace. */
export function revokeInBackground(refreshToken: string) {
  postLogout(refreshToken).catch((error) =>
    authBreadcrumb('auth.logout.fail', { reason: logoutFailureReason(error) }),
  );
}
