import { ApiError } from '@/api/ApiError';
import type { PhoneAskNotice } from '@/data/account/phoneAskStore';
import type { Translate, TranslationKey } from '@/localization';
import { isConnectionMissing } from '@/utils/requestFailure';

type Texts = readonly [title: TranslationKey, message: TranslationKey];

const NO_CONNECTION: Texts = [
  'v3.signUpPhone.entry.connectionTitle',
  'v3.signUpPhone.entry.connectionMessage',
];
const GENERIC: Texts = ['v3.common.error', 'v3.auth.otp.error.generic'];
const UNCHECKED: Texts = [
  'v3.signUpPhone.otp.checkUnavailableTitle',
  'v3.signUpPhone.otp.checkUnavailableMessage',
];
const CODE_IS_SPENT: Texts = [
  'v3.signUpPhone.otp.newCodeNeededTitle',
  'v3.signUpPhone.otp.newCodeNeededMessage',
];

/** What the server can have against the number itself, by the key of its refusal. */
const ABOUT_THE_NUMBER: [string, Texts][] = [
  [
    'phone_already_exists',
    ['v3.signUpPhone.entry.registeredTitle', 'v3.signUpPhone.entry.registeredMessage'],
  ],
  [
    'invalid_phone_number',
    ['v3.signUpPhone.entry.registeredTitle', 'v3.auth.validation.phoneInvalid'],
  ],
  [
    'phone_change_not_supported',
    ['v3.signUpPhone.entry.alreadyHasNumberTitle', 'v3.signUpPhone.entry.alreadyHasNumberMessage'],
  ],
];

const REQUEST_REFUSALS = new Map<string | undefined, Texts>([
  ...ABOUT_THE_NUMBER,
  ['rate_limited', ['v3.common.error', 'v3.auth.common.tooManyRequests']],
]);

const ATTACH_REFUSALS = new Map<string | undefined, Texts>([
  ...ABOUT_THE_NUMBER,
  ['verification_code_expired', CODE_IS_SPENT],
  ['too_many_attempts', CODE_IS_SPENT],
  [
    'phone_attach_failed',
    ['v3.signUpPhone.entry.saveFailedTitle', 'v3.signUpPhone.entry.saveFailedMessage'],
  ],
]);

/** After these the same code can be tried again. */
const CODE_REFUSALS = new Map<string | undefined, TranslationKey>([
  ['invalid_verification_code', 'v3.auth.otp.invalidCode'],
  ['rate_limited', 'v3.signUpPhone.otp.rateLimited'],
]);

const keyOf = (error: unknown) => (error instanceof ApiError ? error.localizationKey : undefined);

function noticeOf([title, message]: Texts, t: Translate): PhoneAskNotice {
  return { id: String(Date.now()), title: t(title), message: t(message) };
}

/** Why no code was sent. */
export function requestFailureNotice(error: unknown, t: Translate): PhoneAskNotice {
  const texts = isConnectionMissing(error) ? NO_CONNECTION : REQUEST_REFUSALS.get(keyOf(error));
  return noticeOf(texts ?? GENERIC, t);
}

export type AttachFailureOutcome =
  { kind: 'stay'; error: string } | { kind: 'backToAsk'; notice: PhoneAskNotice };

/** Why the number was not saved, and whether the student can go on with the code in hand. */
export function attachFailure(error: unknown, t: Translate): AttachFailureOutcome {
  if (isConnectionMissing(error)) return { kind: 'backToAsk', notice: noticeOf(NO_CONNECTION, t) };
  const key = keyOf(error);
  const messageKey = CODE_REFUSALS.get(key);
  if (messageKey) return { kind: 'stay', error: t(messageKey) };
  return { kind: 'backToAsk', notice: noticeOf(ATTACH_REFUSALS.get(key) ?? UNCHECKED, t) };
}
