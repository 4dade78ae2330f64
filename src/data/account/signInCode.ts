import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { getAppLocale, toAuthLanguage } from '@/localization';
import { numeric, readAnswer, shape, textOr } from '@/utils/shape';

/** Where a one-time code goes, in one way or the other. */
type Address = { phone?: string; email?: string };

const codeSent = shape({
  /** When the code expires, in seconds since the epoch. */
  expires_at: numeric,
});

/** Without tokens the account can't be read, which the student is told. */
const tokenPair = shape({
  access_token: textOr(''),
  refresh_token: textOr(''),
  expires_at: numeric,
  expires_in: numeric,
});

const post = (path: string, body: object) =>
  apiPost(`${AUTH_BASE_URL}${path}`, body, undefined, { timeoutMs: AUTH_REQUEST_TIMEOUT });

/** Has a code sent by which a student signs in, in the app's language. */
export const useRequestSignInCode = () =>
  useInteractiveMutation({
    mutationKey: ['onboarding', 'requestCode'],
    retry: false,
    mutationFn: async (address: Address) =>
      readAnswer(
        codeSent,
        await post('/auth/initiate', { ...address, language: toAuthLanguage(getAppLocale()) }),
      ),
  });

/** Gives the tokens of a session for a code. */
export const useRedeemSignInCode = () =>
  useInteractiveMutation({
    mutationKey: ['onboarding', 'redeemCode'],
    retry: false,
    mutationFn: async (body: Address & { code: string }) =>
      readAnswer(tokenPair, await post('/auth/verify', body)),
  });
