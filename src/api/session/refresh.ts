import { authBreadcrumb, Logger } from '@/utils/logger';
import { ApiError, RefreshRejectedError } from '../ApiError';
import { queryClient } from '../queryClient';
import { isAccountDisabledError } from './accountState';
import {
  catchUpWithSession,
  isRenewedElsewhere,
  type TokenResponse,
  useAuthStore,
} from './authStore';
import { blockAccount } from './blockAccount';
import { revokeInBackground } from './logout';
import { postRefresh } from './postRefresh';

const RETRY_PAUSE = 1000;

function refreshFailureReason(error: unknown): string {
  if (isAccountDisabledError(error)) return 'account_disabled';
  if (error instanceof RefreshRejectedError) return 'rejected';
  if (!(error instanceof ApiError)) return 'network';
  if (error.status === 408) return 'timeout';
  if (error.status === 429) return 'rate_limited';
  if (error.status === 502) return 'invalid_response';
  return error.status >= 500 ? 'server_error' : `http_${error.status}`;
}

/** The server has said no; asking again would change nothing. */
function isAnswered(error: unknown): boolean {
  return error instanceof ApiError && error.status >= 400 && error.status !== 408;
}

async function postRefreshPatiently(refreshToken: string): Promise<TokenResponse> {
  try {
    return await postRefresh(refreshToken);
  } catch (error) {
    if (isAnswered(error)) throw error;
    const reason = error instanceof ApiError && error.status === 408 ? 'timeout' : 'network';
    authBreadcrumb('auth.token.refresh.retry', { reason });
  }
  await new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE));
  return postRefresh(refreshToken);
}

let lastRefreshAt = 0;

/** When a refreshed pair was last stored; 0 before the first. */
export const getLastRefreshAt = () => lastRefreshAt;

/** Whether the session that sent this refresh token is still the one in the store. */
const isCurrent = (refreshToken: string) => useAuthStore.getState().refreshToken === refreshToken;

async function requestNewPair(refreshToken: string): Promise<TokenResponse> {
  try {
    return await postRefreshPatiently(refreshToken);
  } catch (error) {
    if (isAccountDisabledError(error) && isCurrent(refreshToken)) {
      blockAccount('disabled', 'refresh');
    }
    authBreadcrumb('auth.token.refresh.fail', { reason: refreshFailureReason(error) });
    throw error;
  }
}

async function renewSession(refreshToken: string): Promise<TokenResponse> {
  const pair = await requestNewPair(refreshToken);
  if (!isCurrent(refreshToken) && !isRenewedElsewhere(refreshToken)) {
    authBreadcrumb('auth.token.refresh.discarded');
    revokeInBackground(pair.refresh_token);
    return pair;
  }
  Logger.log('[authService] Token refreshed successfully');
  authBreadcrumb('auth.token.refresh.success');
  useAuthStore.getState().setToken(pair);
  lastRefreshAt = Date.now();
  queryClient.invalidateQueries(
    { predicate: ({ meta }) => meta?.followsTokens === true },
    { cancelRefetch: false },
  );
  return pair;
}

type Flight = { refreshToken: string; outcome: Promise<TokenResponse> };

let flight: Flight | undefined;

/**
 * Renews the session's tokens. All callers of one session share one request; another session's,
 * still under way after a quick change of accounts, is none of their business.
 * A refusal is only reported to the caller: whether it ends the session is the API client's call.
 */
export function refreshTokens(): Promise<TokenResponse> {
  catchUpWithSession();
  const { refreshToken } = useAuthStore.getState();
  if (!refreshToken) {
    authBreadcrumb('auth.token.refresh.fail', { reason: 'no_refresh_token' });
    return Promise.reject(new RefreshRejectedError(401, 'No refresh token available'));
  }
  if (flight?.refreshToken === refreshToken) return flight.outcome;

  const started: Flight = {
    refreshToken,
    outcome: renewSession(refreshToken).finally(() => {
      if (flight === started) flight = undefined;
    }),
  };
  flight = started;
  return started.outcome;
}
