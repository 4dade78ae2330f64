import { getSessionEpoch } from '@/api/sessionEpoch';
import { Logger } from '@/utils/logger';
import { type ApiError, RefreshRejectedError } from '../ApiError';
import { onBannedErrorMiddleware, parseLocalizationKey } from '../refusedAnswer';
import { catchUpWithSession, isRenewedElsewhere, useAuthStore } from './authStore';
import { refreshTokens } from './refresh';

export type RefusedCall<T> = {
  /** The 401 or 403 that the call got. */
  error: ApiError;
  /** The session that it was made for. */
  epoch: number;
  retry: () => Promise<T>;
};

type WaitingCall = { retry: () => void; fail: (error: unknown) => void };

/** The calls that wait while a refresh token is being exchanged, by that token. */
const waitingCalls = new Map<string, WaitingCall[]>();

function retryInSession<T>({ error, epoch, retry }: RefusedCall<T>): Promise<T> {
  if (epoch === getSessionEpoch()) return retry();
  return Promise.reject(onBannedErrorMiddleware(error));
}

function endRejectedSession(refreshToken: string, { status, data }: RefreshRejectedError) {
  const session = useAuthStore.getState();
  if (session.refreshToken !== refreshToken) return;
  const messageKey = typeof data === 'string' ? parseLocalizationKey(data) : undefined;
  Logger.error('[API] clearAuth: refresh rejected', { status, messageKey });
  void session.clearAuth('refresh_rejected');
}

/** Resolves as well where the token was refused because another window has redeemed it. */
async function renewSession(refreshToken: string): Promise<void> {
  try {
    await refreshTokens();
  } catch (failure) {
    catchUpWithSession();
    if (!isRenewedElsewhere(refreshToken)) throw failure;
  }
}

/**
 * Refreshes the session once for all calls refused meanwhile, then retries each of them once.
 * When the refresh fails, the call that started it gets its own refusal and the others the
 * refresh's failure.
 */
export async function retryAfterRefresh<T>(refreshToken: string, call: RefusedCall<T>): Promise<T> {
  const others = waitingCalls.get(refreshToken);
  if (others) {
    return new Promise((resolve, reject) => {
      others.push({ retry: () => resolve(retryInSession(call)), fail: reject });
    });
  }

  const waiting: WaitingCall[] = [];
  waitingCalls.set(refreshToken, waiting);
  try {
    await renewSession(refreshToken);
  } catch (failure) {
    waitingCalls.delete(refreshToken);
    for (const { fail } of waiting) fail(failure);
    if (failure instanceof RefreshRejectedError) endRejectedSession(refreshToken, failure);
    throw onBannedErrorMiddleware(call.error);
  }
  waitingCalls.delete(refreshToken);
  for (const { retry } of waiting) retry();
  return retryInSession(call);
}
