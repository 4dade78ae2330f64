import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import type { TokenResponse } from '@/api/session/authStore';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { getAppLocale, toAuthLanguage } from '@/localization';

/** The language of the message that brings the code. */
type MessageLanguage = { language?: 'tr' | 'en' };
type Address = { phone?: string; email?: string };

/** When the code expires, in seconds since the epoch. */
type CodeResponse = { expires_at: number };

const post = <T>(path: string, body: object) =>
  apiPost<T>(`${AUTH_BASE_URL}${path}`, body, undefined, { timeoutMs: AUTH_REQUEST_TIMEOUT });

const requestCode = (address: Address, language = toAuthLanguage(getAppLocale())) =>
  post<CodeResponse>('/auth/initiate', { ...address, language });

/** The requests with which a student signs in by a one-time code. */
export function useOnboardingMutations() {
  const requestPhoneOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'phoneOtp'],
    mutationFn: async ({ phone, language }: { phone: string } & MessageLanguage) => ({
      response: await requestCode({ phone }, language),
      phone,
    }),
  });

  const requestEmailOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'emailOtp'],
    mutationFn: async ({ email, language }: { email: string } & MessageLanguage) => ({
      response: await requestCode({ email }, language),
      email,
    }),
  });

  const verifyOtpMutation = useInteractiveMutation({
    mutationKey: ['onboarding', 'verifyOtp'],
    mutationFn: ({ code, phone, email }: { code: string } & Address) =>
      post<TokenResponse>('/auth/verify', { code, ...(phone ? { phone } : email && { email }) }),
  });

  return { requestPhoneOtpMutation, requestEmailOtpMutation, verifyOtpMutation };
}
