import { ApiError, apiErrorKey, hasStatus, is400, parseErrorBody } from '@/api/ApiError';
import type { TranslateFn } from '@/localization';
import { asObject } from '@/utils/jsonObject';
import { isNetworkError } from '@/utils/requestFailure';

export type SendFailure =
  | { kind: 'phone' | 'generic'; message: string }
  | { kind: 'frozen'; retryAfterSec?: number; message?: string }
  | { kind: 'network' };

export type VerifyFailure =
  | { kind: 'wrong' | 'newCodeNeeded' | 'blocked'; message: string }
  | { kind: 'throttled' | 'unavailable' };

export type CreateFailure =
  | { kind: 'newCodeNeeded'; message: string }
  | { kind: 'backToDetails'; field: 'phone' | 'name'; message: string }
  | { kind: 'sendFailed' };

const bodyOf = (error: unknown) => (error instanceof ApiError ? parseErrorBody(error) : null);

/** What the server says to the student. */
function serverMessage(error: unknown): string | undefined {
  const message = bodyOf(error)?.error_message;
  return typeof message === 'string' && message.trim() !== '' ? message : undefined;
}

function hasFieldError(error: unknown, field: string): boolean {
  const body = is400(error) ? bodyOf(error) : null;
  return [body, asObject(body?.data)].some((fields) => fields != null && field in fields);
}

const isThrottled = (error: unknown): error is ApiError =>
  hasStatus(error, 429) && apiErrorKey(error) === null;

const REFUSED_NUMBERS = [
  'parent_phone_invalid',
  'parent_phone_is_own_number',
  'parent_phone_belongs_to_student',
  'parent_already_linked',
];

export function classifySendError(error: unknown, t: TranslateFn): SendFailure {
  const key = apiErrorKey(error) ?? '';
  const message = serverMessage(error);
  if (REFUSED_NUMBERS.includes(key)) {
    return { kind: 'phone', message: message ?? t('v3.parentInvite.details.invalidPhone') };
  }
  if (key === 'otp_send_frozen') {
    const wait = asObject(bodyOf(error)?.data)?.retry_after;
    const retryAfterSec = typeof wait === 'number' && Number.isFinite(wait) ? wait : undefined;
    return { kind: 'frozen', retryAfterSec, message };
  }
  if (isThrottled(error)) {
    const tooMany = t('v3.auth.common.tooManyRequests');
    return { kind: 'frozen', retryAfterSec: error.retryAfterSeconds, message: tooMany };
  }
  if (isNetworkError(error)) return { kind: 'network' };
  return { kind: 'generic', message: message ?? t('v3.parentInvite.details.error') };
}

export function classifyVerifyError(error: unknown, t: TranslateFn): VerifyFailure {
  const invalidCode = t('v3.parentInvite.otp.invalidCode');
  const message = serverMessage(error) ?? invalidCode;
  switch (apiErrorKey(error)) {
    case 'otp_incorrect':
      return { kind: 'wrong', message };
    case 'otp_expired':
    case 'otp_not_found':
      return { kind: 'newCodeNeeded', message };
    case 'otp_attempts_exceeded':
      return { kind: 'blocked', message: t('v3.parentInvite.otp.blocked') };
  }
  if (isThrottled(error)) return { kind: 'throttled' };
  if (hasFieldError(error, 'otp')) return { kind: 'wrong', message: invalidCode };
  return { kind: 'unavailable' };
}

export function classifyCreateError(error: unknown, t: TranslateFn): CreateFailure {
  const key = apiErrorKey(error) ?? '';
  const message = serverMessage(error);
  if (key === 'parent_phone_not_verified') {
    return { kind: 'newCodeNeeded', message: message ?? t('v3.parentInvite.otp.invalidCode') };
  }
  if (key === 'parent_already_linked' || key.startsWith('parent_phone_')) {
    const invalidPhone = t('v3.parentInvite.details.invalidPhone');
    return { kind: 'backToDetails', field: 'phone', message: message ?? invalidPhone };
  }
  if (hasFieldError(error, 'first_name') || hasFieldError(error, 'last_name')) {
    const nameError = t('v3.parentInvite.details.nameError');
    return { kind: 'backToDetails', field: 'name', message: nameError };
  }
  return { kind: 'sendFailed' };
}
