import { ApiError } from '@/api/ApiError';
import { isAccountDisabledError } from './accountState';

it('takes only the server’s own word for a disabled account', () => {
  const body = '{"error":"account_disabled"}';
  expect(isAccountDisabledError(new ApiError(403, '', body))).toBe(true);
  expect(isAccountDisabledError(new ApiError(401, '', body))).toBe(false);
  expect(isAccountDisabledError(new ApiError(403, '', 'account_disabled'))).toBe(false);
  expect(isAccountDisabledError(new ApiError(403, '', { error_key: 'account_disabled' }))).toBe(
    false,
  );
});
