import type { TransportResponse } from '@/platform/transport';
import { asObject, type JsonObject, parseObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { ApiError } from './ApiError';
import { toDeviceTime } from './serverClock';

/** The text that a field of an error body holds, whatever shape the server chose for it. */
function readable(value: unknown): string | undefined {
  if (typeof value === 'string') return value || undefined;
  if (Array.isArray(value) && typeof value[0] === 'string') return value[0] || undefined;
  return asObject(value) ? JSON.stringify(value) : undefined;
}

function messageInBody(body: JsonObject): string | undefined {
  for (const field of ['error_message', 'error', 'detail', 'message']) {
    const message = readable(body[field]);
    if (message) return message;
  }
  const general = body.non_field_errors;
  if (Array.isArray(general) && general[0]) return String(general[0]);

  const [firstField] = Object.entries(body);
  const message = firstField && readable(firstField[1]);
  return message && `${firstField[0]}: ${message}`;
}

export function getUserFriendlyErrorMessage(status: number, text: string): string {
  const body = parseObject(text);
  const message = body && messageInBody(body);
  if (message) return message;
  if (status >= 500) return 'Server error. Please try again later.';
  if (status === 429) return 'Too many requests. Please try again later.';
  return 'Something went wrong. Please try again.';
}

/** The translation key with which the server names a refusal. */
export function parseLocalizationKey(text: string): string | undefined {
  const body = parseObject(text);
  for (const source of [body, asObject(body?.error)]) {
    for (const field of ['localization_key', 'title_key', 'message_key', 'key']) {
      const key = source?.[field];
      if (typeof key === 'string' && key.trim()) return key.trim();
    }
  }
  return undefined;
}

/** Whole seconds to wait, from a "Retry-After" header: a number of seconds or a date. */
export function parseRetryAfter(header: string | null | undefined): number | undefined {
  const value = header?.trim();
  if (!value) return undefined;
  if (/^\d+$/.test(value)) {
    const seconds = Number(value);
    return Number.isSafeInteger(seconds) ? seconds : undefined;
  }
  if (/^[+-]?\d/.test(value)) return undefined;
  const date = toDeviceTime(Date.parse(value));
  return Number.isNaN(date) ? undefined : Math.max(0, Math.round((date - Date.now()) / 1000));
}

export function buildRateLimitMessage(seconds: number | undefined): string {
  const limit = "You've hit the chat limit. Please try again";
  if (seconds === undefined || !Number.isFinite(seconds) || seconds <= 0) return `${limit} later.`;
  if (seconds < 60) return `${limit} in ${seconds} ${seconds === 1 ? 'second' : 'seconds'}.`;
  const minutes = Math.ceil(seconds / 60);
  return `${limit} in about ${minutes} ${minutes === 1 ? 'minute' : 'minutes'}.`;
}

export function toApiError({ status, headers }: TransportResponse, text: string): ApiError {
  const key = parseLocalizationKey(text);
  if (status !== 429) {
    return new ApiError(status, getUserFriendlyErrorMessage(status, text), text, undefined, key);
  }
  const seconds = parseRetryAfter(headers.get('retry-after'));
  return new ApiError(status, buildRateLimitMessage(seconds), text, seconds, key);
}

/** Logs a 403 on its way to the caller, unless it only asks for the tutor disclaimer. */
export function onBannedErrorMiddleware<T>(error: T): T {
  if (!(error instanceof ApiError) || error.status !== 403) return error;
  const { status, data } = error;
  const messageKey =
    error.localizationKey ?? (typeof data === 'string' ? parseLocalizationKey(data) : undefined);
  if (messageKey !== 'vyo_disclaimer_required') {
    Logger.error('403 propagated to caller', { status, messageKey });
  }
  return error;
}
