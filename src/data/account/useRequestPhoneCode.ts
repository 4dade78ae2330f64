import type { InferOutput } from 'valibot';
import { apiPost } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { toDeviceTime } from '@/api/serverClock';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { numberOrNull, numeric, readAnswer, shape } from '@/utils/shape';

/** A number as the server takes it: calling code and national digits. */
export type PhoneNumberBody = { country_code: number; number: string };

const phoneCodeSent = shape({
  /** Seconds since the epoch. */
  expires_at: numberOrNull,
  /** Seconds from now. */
  expires_in: numeric,
});
export type PhoneCodeSent = Partial<InferOutput<typeof phoneCodeSent>>;

export const requestPhoneVerification = async (phone: PhoneNumberBody) =>
  readAnswer(
    phoneCodeSent,
    await apiPost(`${API_BASE_URL_V2}/api/user/v1/me/phone/verification`, phone),
  );

/** Has a one-time code sent to a number that is to become the student's. */
export const useRequestPhoneCode = () =>
  useInteractiveMutation({
    mutationKey: ['phoneAsk', 'requestCode'],
    retry: false,
    mutationFn: requestPhoneVerification,
  });

/** A new code can be asked for once the last one has expired; at once when nobody knows when. */
export function resendAvailableFrom({ expires_at, expires_in = 0 }: PhoneCodeSent): number {
  return expires_at == null ? Date.now() + expires_in * 1000 : toDeviceTime(expires_at * 1000);
}
