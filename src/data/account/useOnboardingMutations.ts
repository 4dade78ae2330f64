import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { getAppLocale, toAuthLanguage } from '@/localization';
import { numeric, readAnswer, shape, textOr } from '@/utils/shape';
import { createStudent, createUser, forgetOldProfile } from './newAccount';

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

async function requestCode({
  language = toAuthLanguage(getAppLocale()),
  ...address
}: Address & { language?: string }) {
  const answer = await post('/auth/initiate', { ...address, language });
  return { ...address, response: readAnswer(codeSent, answer) };
}

const verifyCode = async ({ code, phone, email }: Address & { code: string }) =>
  readAnswer(tokenPair, await post('/auth/verify', { code, ...(phone ? { phone } : { email }) }));

/** All that signing in by a code and signing up ask of the servers. */
export const useOnboardingMutations = () => ({
  requestPhoneOtpMutation: useInteractiveMutation({
    mutationKey: ['onboarding', 'phoneOtp'],
    retry: false,
    mutationFn: requestCode,
  }),
  requestEmailOtpMutation: useInteractiveMutation({
    mutationKey: ['onboarding', 'emailOtp'],
    retry: false,
    mutationFn: requestCode,
  }),
  /** Gives the tokens of a session for a code. */
  verifyOtpMutation: useInteractiveMutation({
    mutationKey: ['onboarding', 'verifyOtp'],
    retry: false,
    mutationFn: verifyCode,
  }),
  /** Makes the account of a student who has signed in for the first time. */
  createUserMutation: useInteractiveMutation({
    mutationKey: ['onboarding', 'createUser'],
    mutationFn: createUser,
  }),
  /** Makes the student's profile, or replaces it. */
  createStudentMutation: useInteractiveMutation({
    mutationKey: ['onboarding', 'createStudent'],
    mutationFn: createStudent,
    onSuccess: forgetOldProfile,
  }),
});
