import { ApiError } from '@/api/ApiError';
import { captureHandledError } from '@/utils/logger';
import { inlineErrorCopy } from './inlineErrorCopy';

jest.mock('@/utils/logger', () => ({ captureHandledError: jest.fn() }));

const copy = { connection: 'Check your connection.', generic: 'Try again.' };
const withRejected = { ...copy, rejected: 'Wrong code.' };

test.each([
  [new ApiError(408, 'timeout'), withRejected, copy.connection, '408'],
  [new ApiError(404, 'no such code'), withRejected, withRejected.rejected, null],
  [new ApiError(404, 'no such thread'), copy, copy.generic, '404'],
  [new ApiError(429, 'too many'), withRejected, copy.generic, '429'],
  [new ApiError(500, 'down'), withRejected, copy.generic, '500'],
  [new TypeError('Network request failed'), withRejected, copy.connection, undefined],
  ['no error at all', withRejected, copy.generic, undefined],
])('%s', (error, texts, shown, status) => {
  jest.mocked(captureHandledError).mockClear();
  expect(inlineErrorCopy(error, texts)).toBe(shown);
  const recorded = jest.mocked(captureHandledError).mock.calls;
  expect(recorded).toEqual(
    status === null
      ? []
      : [
          [
            error,
            {
              error_surface: 'inline',
              copy_variant: shown === copy.connection ? 'connection' : 'generic',
              ...(status && { api_status: status }),
            },
          ],
        ],
  );
});
