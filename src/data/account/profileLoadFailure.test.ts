import { ApiError } from '@/api/ApiError';
import { profileLoadFailure } from './profileLoadFailure';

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
