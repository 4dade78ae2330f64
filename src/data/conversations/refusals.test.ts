import { ApiError } from '@/api/ApiError';
import { isAgentNotAvailableError, isDisclaimerRequiredError } from './refusals';

const refusal = (status: number, body: unknown, key?: string) =>
  new ApiError(status, 'Refused', JSON.stringify(body), undefined, key);

test('a 403 is told apart by its localization key alone', () => {
  const disclaimer = 'vyo_disclaimer_required';
  expect(isDisclaimerRequiredError(refusal(403, {}, disclaimer))).toBe(true);
  expect(isDisclaimerRequiredError(refusal(403, { error_key: disclaimer }))).toBe(false);
  expect(isAgentNotAvailableError(refusal(403, {}, 'chat.socratic.errors.webOnly'))).toBe(true);
  expect(isAgentNotAvailableError(refusal(403, {}))).toBe(false);
});
