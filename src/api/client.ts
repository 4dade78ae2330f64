import { networkFailure, transport } from '@/platform/transport';
import { Logger } from '@/utils/logger';
import { raceAbort } from '@/utils/raceAbort';
import { ApiError } from './ApiError';
import { reportClientUpdate } from './clientUpdate';
import { API_BASE_URL, getDefaultHeaders, REQUEST_TIMEOUT } from './config';
import { isForceOffline } from './devPrefsStore';
import { onBannedErrorMiddleware, toApiError } from './refusedAnswer';
import { requestWithin } from './requestWithin';
import { noteServerDate } from './serverClock';
import { useAuthStore } from './session/authStore';
import { getLastRefreshAt, refreshTokens } from './session/refresh';
import { retryAfterRefresh } from './session/retryAfterRefresh';
import { getSessionEpoch } from './sessionEpoch';

export type ExtraHeaders = Record<string, string>;

export type CallOptions = {
  /** Abort time of this call, from sending to the end of the body. */
  timeoutMs?: number;
  /** False when each call must reach the server, even beside an identical one. */
  share?: boolean;
};

export type RequestOptions = CallOptions & {
  method?: string;
  body?: unknown;
  /** Laid over the default headers. */
  headers?: ExtraHeaders;
  /** Set by the client alone, on the one retry after a token refresh. */
  _isRetry?: boolean;
};

/** An access token that expires within this time is renewed before it is used. */
export const TOKEN_EXPIRY_SKEW_MS = 30_000;
const MIN_REFRESH_INTERVAL = 30_000;

const AWAITING_HEADERS = 'Aborted while waiting for response headers';
const READING_BODY = 'Aborted while reading response body';

function preEmptiveRefresh(): Promise<unknown> | undefined {
  const { token, refreshToken, expiresAt } = useAuthStore.getState();
  const now = Date.now();
  if (!token || !refreshToken || !expiresAt) return undefined;
  if (now < expiresAt - TOKEN_EXPIRY_SKEW_MS) return undefined;
  if (now - getLastRefreshAt() < MIN_REFRESH_INTERVAL) return undefined;
  return refreshTokens().catch((error) =>
    Logger.warn('[API] Pre-emptive token refresh failed:', error),
  );
}

/** Signs a request for the session that it was made for, never for the one after it. */
function authorize(headers: Headers, epoch: number) {
  const { token, refreshToken } = useAuthStore.getState();
  if (!token || epoch !== getSessionEpoch()) return;
  headers.set('Authorization', `${refreshToken ? 'Bearer' : 'Token'} ${token}`);
}

type Call = RequestOptions & { url: string; method: string; epoch: number };

/** Sends one request and reads its answer. */
async function exchange(call: Call, signal: AbortSignal): Promise<unknown> {
  const headers = new Headers(getDefaultHeaders());
  for (const [name, value] of Object.entries(call.headers ?? {})) headers.set(name, value);
  const refresh = preEmptiveRefresh();
  if (refresh) {
    await raceAbort(signal, () => refresh, AWAITING_HEADERS);
    headers.delete('Authorization');
  }
  authorize(headers, call.epoch);

  const body = call.body ? JSON.stringify(call.body) : undefined;
  const send = () => transport(call.url, { method: call.method, headers, body, signal });
  const response = await raceAbort(signal, send, AWAITING_HEADERS);
  reportClientUpdate(response.headers.get('x-client-update'));
  noteServerDate(response.headers.get('date'), Date.now());

  if (!response.ok) {
    throw toApiError(response, await raceAbort(signal, response.text, READING_BODY));
  }
  return raceAbort(signal, response.json, READING_BODY);
}

function isAuthFailure(error: unknown): error is ApiError {
  return error instanceof ApiError && (error.status === 401 || error.status === 403);
}

/** Renews the session and tries once more, where the server's refusal may be about the token. */
function recover(call: Call, error: unknown): Promise<unknown> {
  const { epoch } = call;
  if (isAuthFailure(error) && !call._isRetry && epoch === getSessionEpoch()) {
    const { token, refreshToken, clearAuth } = useAuthStore.getState();
    if (refreshToken) {
      const retry = () => apiClient(call.url, { ...call, _isRetry: true });
      return retryAfterRefresh(refreshToken, { error, epoch, retry });
    }
    if (token && error.status === 401) {
      Logger.error('[API] clearAuth: legacy session rejected');
      void clearAuth('legacy_session_rejected');
    }
  }
  return Promise.reject(onBannedErrorMiddleware(error));
}

type RunningCall = { method: string; url: string; result: Promise<unknown> };

const inFlight = new Map<string, RunningCall>();

/** Reads sent before a write ended may bring the old record: later ones must not join them. */
function forgetRunningReads() {
  for (const [key, { method }] of inFlight) if (method === 'GET') inFlight.delete(key);
}

/** After A and B a second A is a new word, not the first one: it must not join that. */
function forgetOverwritten({ method, url }: Call) {
  if (method === 'GET') return;
  for (const [key, running] of inFlight) {
    if (running.url === url && running.method !== 'GET') inFlight.delete(key);
  }
}

function getRequestKey(method: string, url: string, body?: unknown): string {
  return `${method}:${url}:${body === undefined ? '' : JSON.stringify(body)}`;
}

/**
 * Calls an HTTP API with a JSON body and gives its JSON answer, or nothing for an empty one.
 * Identical calls of one session that run at the same time share one request, unless another write
 * to the same address has begun in between.
 */
function apiClient<T>(url: string, options: RequestOptions = {}): Promise<T> {
  if (isForceOffline()) return Promise.reject(networkFailure());

  const call: Call = {
    ...options,
    url: url.startsWith('http') ? url : `${API_BASE_URL}${url}`,
    method: options.method ?? 'GET',
    epoch: getSessionEpoch(),
  };
  const { epoch, method, body } = call;
  // What is not shared may be a whole photo, of which the key would be another copy.
  const key = call.share !== false && `${epoch} ${getRequestKey(method, call.url, body)}`;
  const running = key && inFlight.get(key);
  if (running) return running.result as Promise<T>;

  forgetOverwritten(call);
  const release = () => {
    if (key && inFlight.get(key)?.result === result) inFlight.delete(key);
  };
  const timeLimit = call.timeoutMs ?? REQUEST_TIMEOUT;
  const sent = requestWithin(timeLimit, 'Request timeout', (signal) => exchange(call, signal));
  // A write that has no answer may have been taken all the same.
  const settled = sent.finally(() => {
    if (call.method !== 'GET') forgetRunningReads();
  });
  const result = settled.catch((error) => {
    release();
    return recover(call, error);
  });
  if (key) {
    inFlight.set(key, { method: call.method, url: call.url, result });
    result.then(release, release);
  }
  return result as Promise<T>;
}

export function apiGet<T>(url: string, headers?: ExtraHeaders, options?: CallOptions): Promise<T> {
  return apiClient(url, { ...options, headers });
}

export function apiPost<T>(
  url: string,
  body?: unknown,
  headers?: ExtraHeaders,
  options?: CallOptions,
): Promise<T> {
  return apiClient(url, { ...options, method: 'POST', body, headers });
}

export function apiPut<T>(url: string, body?: unknown, headers?: ExtraHeaders): Promise<T> {
  return apiClient(url, { method: 'PUT', body, headers });
}

export function apiPatch<T>(url: string, body?: unknown, headers?: ExtraHeaders): Promise<T> {
  return apiClient(url, { method: 'PATCH', body, headers });
}

export function apiDelete<T>(url: string, headers?: ExtraHeaders): Promise<T> {
  return apiClient(url, { method: 'DELETE', headers });
}
