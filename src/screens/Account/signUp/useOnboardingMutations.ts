import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { createStudent, createUser, onboardingKeys } from '@/data/account/configService';
import { userKeys } from '@/data/account/userKeys';
import { getAppLocale, toAuthLanguage } from '@/localization';
import { Logger } from '@/utils/logger';
import { numeric, readAnswer, shape, textOr } from '@/utils/shape';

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

/** The message that brings the code is in the app's language. */
const requestCode = async (address: Address) =>
  readAnswer(
    codeSent,
    await post('/auth/initiate', { ...address, language: toAuthLanguage(getAppLocale()) }),
  );

/** A new profile changes who the student is, and what the server switches on for them. */
function forgetOldProfile(): void {
  const keys = [
    userKeys.current(),
    userKeys.studentProfile(),
    onboardingKeys.allAuthenticatedConfigs(),
  ];
  for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey });
}

const logAs = (text: string) => (error: Error) => Logger.error(text, error);

/** The requests with which a student signs in by a one-time code and gets an account. */
export function useOnboardingMutations() {
  const requestCodeMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'requestCode'],
    mutationFn: requestCode,
    onError: logAs('Onboarding code request error:'),
  });

  const verifyOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'verifyOtp'],
    mutationFn: async ({ code, phone, email }: { code: string } & Address) =>
      readAnswer(
        tokenPair,
        await post('/auth/verify', { code, ...(phone ? { phone } : email && { email }) }),
      ),
    onError: logAs('Onboarding OTP verify error:'),
  });

  const createUserMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'createUser'],
    mutationFn: createUser,
    onError: logAs('Create user error:'),
  });

  const createStudentMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'createStudent'],
    mutationFn: createStudent,
    onSuccess: forgetOldProfile,
    onError: logAs('Create student error:'),
  });

  return {
    requestCodeMutation,
    verifyOtpMutation,
    createUserMutation,
    createStudentMutation,
  };
}
