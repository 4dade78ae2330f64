import { ApiError } from '@/api/ApiError';
import {
  isAccountDisabledError,
  type MeResponse,
  profileLoadFailure,
  resolveAccountState,
} from './accountState';

const student = { id: 7, type: 'student' };
const banned = { type: 'student', state: 'banned' };

it.each<[string, Partial<MeResponse>, ReturnType<typeof resolveAccountState>]>([
  ['an active student profile wins', { profiles: [student], inactive_profiles: [banned] }, null],
  ['a banned student', { profiles: [], inactive_profiles: [banned] }, 'disabled'],
  ['a passive student', { inactive_profiles: [{ ...banned, state: 'passive' }] }, 'inactive'],
  ['a parent', { profiles: [{ id: 1, type: 'parent' }] }, 'notStudent'],
  ['no profile yet', {}, null],
])('%s', (_, me, state) => {
  expect(resolveAccountState(me)).toBe(state);
});

it('takes only the server’s own word for a disabled account', () => {
  const body = '{"error":"account_disabled"}';
  expect(isAccountDisabledError(new ApiError(403, '', body))).toBe(true);
  expect(isAccountDisabledError(new ApiError(401, '', body))).toBe(false);
  expect(isAccountDisabledError(new ApiError(403, '', 'account_disabled'))).toBe(false);
  expect(isAccountDisabledError(new ApiError(403, '', { error_key: 'account_disabled' }))).toBe(
    false,
  );
});

it('explains a failed profile read', () => {
  const explained = [
    new ApiError(403, '', { error: 'account_disabled' }),
    new ApiError(403, ''),
    new ApiError(408, ''),
    new TypeError('Network request failed'),
    new ApiError(429, ''),
    new ApiError(503, ''),
    new Error('?'),
  ].map(profileLoadFailure);
  expect(explained).toEqual([
    null,
    'rejected',
    'offline',
    'offline',
    'rate_limited',
    'server',
    'rejected',
  ]);
});
