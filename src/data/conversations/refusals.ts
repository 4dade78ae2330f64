import { type ApiError, hasStatus } from '@/api/ApiError';

export function isDisclaimerRequiredError(error: unknown): boolean {
  return hasStatus(error, 403) && error.localizationKey === 'vyo_disclaimer_required';
}

export const AGENT_NOT_AVAILABLE_MESSAGE_KEYS: readonly string[] = [
  'chat.practice.errors.notAvailable',
  'chat.socratic.errors.notAvailable',
  'chat.socratic.errors.webOnly',
  'chat.socraticMode.errors.notAvailable',
  'chat.socraticMode.errors.webOnly',
];

export function isAgentNotAvailableError(
  error: unknown,
): error is ApiError & { localizationKey: string } {
  return (
    hasStatus(error, 403) &&
    error.localizationKey !== undefined &&
    AGENT_NOT_AVAILABLE_MESSAGE_KEYS.includes(error.localizationKey)
  );
}

/** The conversation takes no more messages. */
export function isComposerDisabledError(error: unknown): boolean {
  return hasStatus(error, 409) && error.localizationKey === 'vyo.composer.disabled';
}
