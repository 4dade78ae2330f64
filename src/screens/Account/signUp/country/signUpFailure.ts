import { ApiError, hasStatus, is404 } from '@/api/ApiError';
import type { TranslationKey } from '@/localization';
import { FULL_NAME_VIOLATIONS, type FullNameViolation } from '@/utils/fullNameRules';

/** Why there is no account, as far as it matters to the student. */
export type SignUpFailure =
  | { kind: 'retry'; error: unknown }
  | { kind: 'unknownCountry' }
  | { kind: 'refused'; messageKey: TranslationKey }
  | { kind: 'nameRefused'; violation: FullNameViolation };

/** There is an account with this number or address: perhaps the student's own. */
type Conflict = { kind: 'checkExistingAccount'; conflictKey?: string };

const REFUSALS = new Map<string | undefined, TranslationKey>([
  ['invalid_email_tld', 'v3.onboarding.error.invalidEmailTld'],
  ['disposable_email', 'v3.onboarding.error.disposableEmail'],
]);

const CONFLICTS = new Map<string | undefined, TranslationKey>([
  ['phone_already_exists', 'v3.onboarding.error.phoneTaken'],
  ['email_already_exists', 'v3.onboarding.error.emailTaken'],
]);

/** The list of countries is longer than the server's. */
export const countryFailure = (error: unknown): SignUpFailure =>
  is404(error) ? { kind: 'unknownCountry' } : { kind: 'retry', error };

/** Reads the refusal to create an account. */
export function createUserFailure(error: unknown): SignUpFailure | Conflict {
  const key = error instanceof ApiError ? error.localizationKey : undefined;
  if (hasStatus(error, 409)) return { kind: 'checkExistingAccount', conflictKey: key };
  const violation = FULL_NAME_VIOLATIONS.find((code) => code === key);
  if (violation) return { kind: 'nameRefused', violation };
  const messageKey = REFUSALS.get(key);
  return messageKey ? { kind: 'refused', messageKey } : { kind: 'retry', error };
}

/** Reads the refusal to show the account that stands in the way: without one it is another's. */
export function existingAccountFailure(error: unknown, conflictKey?: string): SignUpFailure {
  if (!is404(error)) return { kind: 'retry', error };
  return {
    kind: 'refused',
    messageKey: CONFLICTS.get(conflictKey) ?? 'v3.onboarding.error.identityTaken',
  };
}
