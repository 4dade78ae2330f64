import { raceAbort } from '@/utils/raceAbort';
import { ApiError, RefreshRejectedError } from '../ApiError';
import { AUTH_REQUEST_TIMEOUT } from '../config';
import { requestWithin } from '../requestWithin';
import { postRefreshToken } from './authRequest';
import type { TokenResponse } from './authStore';
import { isTokenResponse } from './tokenResponse';

/** What is left for reading the body of an answer that came at the last moment. */
const MIN_BODY_TIME = 250;

/** Exchanges a refresh token for a new pair. Stores nothing and tries only once. */
export function postRefresh(refreshToken: string): Promise<TokenResponse> {
  const startedAt = Date.now();
  return requestWithin(AUTH_REQUEST_TIMEOUT, 'Token refresh timeout', async (signal, restart) => {
    const response = await raceAbort(
      signal,
      () => postRefreshToken('/auth/refresh', refreshToken, signal),
      'Aborted while waiting for refresh response headers',
    );
    restart(Math.max(startedAt + AUTH_REQUEST_TIMEOUT - Date.now(), MIN_BODY_TIME));
    const readBody = <T>(read: () => Promise<T>) =>
      raceAbort(signal, read, 'Aborted while reading refresh response body');

    if (response.ok) {
      const pair = await readBody(response.json);
      if (isTokenResponse(pair)) return pair;
      throw new ApiError(502, 'Invalid token refresh response', pair);
    }

    const { status } = response;
    if (status !== 401 && status !== 403) {
      throw new ApiError(status, 'Token refresh failed', await readBody(response.text));
    }
    const text = await readBody(response.text).catch((error) => {
      if (signal.aborted) return undefined;
      throw error;
    });
    throw new RefreshRejectedError(status, 'Refresh token rejected', text);
  });
}
