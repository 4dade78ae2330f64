import { authBreadcrumb } from '@/utils/logger';
import { raceAbort } from '@/utils/raceAbort';
import { ApiError } from '../ApiError';
import { requestWithin } from '../requestWithin';
import { postRefreshToken } from './authRequest';

const LOGOUT_TIMEOUT = 5000;

/** Revokes a refresh token on the server. */
export function postLogout(refreshToken: string): Promise<void> {
  return requestWithin(LOGOUT_TIMEOUT, 'Logout timed out', async (signal) => {
    const response = await raceAbort(
      signal,
      () => postRefreshToken('/auth/logout', refreshToken, signal),
      'Aborted while waiting for logout response headers',
    );
    if (!response.ok) throw new ApiError(response.status, 'Logout failed');
  });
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
