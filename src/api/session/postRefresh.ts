import { raceAbort } from '@/utils/raceAbort';
import { ApiError, RefreshRejectedError } from '../ApiError';
import { AUTH_REQUEST_TIMEOUT } from '../config';
import { postRefreshToken } from './authRequest';
import type { TokenResponse } from './authStore';
import { isTokenResponse } from './tokenResponse';

/** What is left for reading the body of an answer that came at the last moment. */
const MIN_BODY_TIME = 250;

/** Exchanges a refresh token for a new pair. Stores nothing and tries only once. */
export async function postRefresh(refreshToken: string): Promise<TokenResponse> {
  const startedAt = Date.now();
  const deadline = new AbortController();
  const { signal } = deadline;
  let timer = setTimeout(() => deadline.abort(), AUTH_REQUEST_TIMEOUT);
  try {
    const response = await raceAbort(
      signal,
      () => postRefreshToken('/auth/refresh', refreshToken, signal),
      'Aborted while waiting for refresh response headers',
    );
    clearTimeout(timer);
    const timeLeft = AUTH_REQUEST_TIMEOUT - (Date.now() - startedAt);
    timer = setTimeout(() => deadline.abort(), Math.max(timeLeft, MIN_BODY_TIME));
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
  } catch (error) {
    if (signal.aborted && !(error instanceof ApiError)) {
      throw new ApiError(408, 'Token refresh timeout');
    }
    throw error;
  } finally {
    clearTimeout(timer);
  }
}
