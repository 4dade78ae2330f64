import { asObject, type JsonObject, parseObject } from '@/utils/jsonObject';
import { isNetworkError } from '@/utils/requestFailure';

/** Every failed call to the app's HTTP APIs reaches its caller as this error. */
export class ApiError extends Error {
  constructor(
    /** HTTP status; 408 when the call ran out of time, whatever became of it on the server. */
    readonly status: number,
    message: string,
    /** The response body as the thrower had it: raw text or a parsed value. */
    readonly data?: unknown,
    readonly retryAfterSeconds?: number,
    readonly localizationKey?: string,
  ) {
    super(message);
    this.name = 'ApiError';
  }
}

/** The session can no longer be renewed: no refresh token, or the server refused it. */
export class RefreshRejectedError extends ApiError {
  constructor(status: number, message: string, data?: unknown) {
    super(status, message, data);
    this.name = 'RefreshRejectedError';
  }
}

export function isFilledText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}

export function parseErrorBody({ data }: ApiError): JsonObject | null {
  return typeof data === 'string' ? parseObject(data) : asObject(data);
}

export function apiErrorKey(error: unknown): string | null {
  if (!(error instanceof ApiError)) return null;
  const key = parseErrorBody(error)?.error_key;
  return isFilledText(key) ? key : null;
}

export function hasStatus(error: unknown, status: number): error is ApiError {
  return error instanceof ApiError && error.status === status;
}

/** Nobody is there behind the gateway, as while a server is restarted: that says nothing of the request. */
const isServerAway = (error: unknown) => [502, 503, 504].some((status) => hasStatus(error, status));

/**
 * The answer never came: connection lost, out of time, or a server that is away. A write may have been
 * taken all the same, so this is no refusal: look what became of it before saying that it failed.
 */
export const isUndecided = (error: unknown) => isNetworkError(error) || isServerAway(error);

/** The request may have taken effect on the server: leave its outcome open. */
export const isUnknownOutcome = (error: unknown) => hasStatus(error, 408);
/** The server has looked at the request and won't have it: asked again, it would say the same. */
export const wasRefused = (error: unknown) =>
  error instanceof ApiError &&
  error.status >= 400 &&
  error.status < 500 &&
  !isUnknownOutcome(error);

export const is404 = (error: unknown) => hasStatus(error, 404);
export const is400 = (error: unknown) => hasStatus(error, 400);
