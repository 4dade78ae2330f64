import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import type { TokenResponse } from '@/api/session/authStore';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { createStudent, createUser, onboardingKeys } from '@/data/account/configService';
import { userKeys } from '@/data/account/userKeys';
import { getAppLocale, toAuthLanguage } from '@/localization';
import { Logger } from '@/utils/logger';

/** The language of the message that brings the code. */
type MessageLanguage = { language?: 'tr' | 'en' };
type Address = { phone?: string; email?: string };

/** When the code expires, in seconds since the epoch. */
type CodeResponse = { expires_at: number };

const post = <T>(path: string, body: object) =>
  apiPost<T>(`${AUTH_BASE_URL}${path}`, body, undefined, { timeoutMs: AUTH_REQUEST_TIMEOUT });

const requestCode = (address: Address, language = toAuthLanguage(getAppLocale())) =>
  post<CodeResponse>('/auth/initiate', { ...address, language });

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
  const requestPhoneOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'phoneOtp'],
    mutationFn: async ({ phone, language }: { phone: string } & MessageLanguage) => ({
      response: await requestCode({ phone }, language),
      phone,
    }),
    onError: logAs('Onboarding phone OTP error:'),
  });

  const requestEmailOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'emailOtp'],
    mutationFn: async ({ email, language }: { email: string } & MessageLanguage) => ({
      response: await requestCode({ email }, language),
      email,
    }),
    onError: logAs('Onboarding email OTP error:'),
  });

  const verifyOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'verifyOtp'],
    mutationFn: ({ code, phone, email }: { code: string } & Address) =>
      post<TokenResponse>('/auth/verify', { code, ...(phone ? { phone } : email && { email }) }),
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
    requestPhoneOtpMutation,
    requestEmailOtpMutation,
    verifyOtpMutation,
    createUserMutation,
    createStudentMutation,
  };
}
