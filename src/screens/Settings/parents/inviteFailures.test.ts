import { ApiError } from '@/api/ApiError';
import type { TranslateFn } from '@/localization';
import { classifyCreateError, classifySendError, classifyVerifyError } from './inviteFailures';

const t = ((key: string) => key) as TranslateFn;
const refusal = (status: number, body: unknown = '', retryAfter?: number) =>
  new ApiError(status, '', JSON.stringify(body), retryAfter);
const keyed = (error_key: string, more = {}) => refusal(400, { error_key, ...more });

const invalidPhone = 'v3.parentInvite.details.invalidPhone';
const invalidCode = 'v3.parentInvite.otp.invalidCode';
const offline = new TypeError('Network request failed');

it.each([
  [keyed('parent_phone_invalid'), { kind: 'phone', message: invalidPhone }],
  [
    keyed('parent_already_linked', { error_message: 'Linked' }),
    { kind: 'phone', message: 'Linked' },
  ],
  [keyed('otp_send_frozen', { data: { retry_after: 75 } }), { kind: 'frozen', retryAfterSec: 75 }],
  [keyed('otp_send_frozen', { data: { retry_after: '75' } }), { kind: 'frozen' }],
  [
    refusal(429, {}, 30),
    { kind: 'frozen', retryAfterSec: 30, message: 'v3.auth.common.tooManyRequests' },
  ],
  [refusal(408), { kind: 'network' }],
  [offline, { kind: 'network' }],
  [
    refusal(500, { error_message: ' ' }),
    { kind: 'generic', message: 'v3.parentInvite.details.error' },
  ],
])('a code that could not be sent (%#)', (error, failure) => {
  expect(classifySendError(error, t)).toEqual(failure);
});

it.each([
  [keyed('otp_incorrect'), { kind: 'wrong', message: invalidCode }],
  [
    keyed('otp_expired', { error_message: 'Too old' }),
    { kind: 'newCodeNeeded', message: 'Too old' },
  ],
  [
    keyed('otp_attempts_exceeded', { error_message: 'x' }),
    { kind: 'blocked', message: 'v3.parentInvite.otp.blocked' },
  ],
  [refusal(429), { kind: 'throttled' }],
  [
    refusal(400, { data: { otp: ['x'] }, error_message: 'x' }),
    { kind: 'wrong', message: invalidCode },
  ],
  [refusal(408), { kind: 'unavailable' }],
])('a code that was not accepted (%#)', (error, failure) => {
  expect(classifyVerifyError(error, t)).toEqual(failure);
});

it.each([
  [keyed('parent_phone_not_verified'), { kind: 'newCodeNeeded', message: invalidCode }],
  [
    keyed('parent_phone_new_rule'),
    { kind: 'backToDetails', field: 'phone', message: invalidPhone },
  ],
  [
    refusal(400, { last_name: ['x'] }),
    { kind: 'backToDetails', field: 'name', message: 'v3.parentInvite.details.nameError' },
  ],
  [refusal(500, { last_name: ['x'] }), { kind: 'sendFailed' }],
  [offline, { kind: 'sendFailed' }],
])('an invitation that was not made (%#)', (error, failure) => {
  expect(classifyCreateError(error, t)).toEqual(failure);
});
