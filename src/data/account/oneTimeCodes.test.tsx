import { act, renderHook } from '@testing-library/react-native';
import { wrapper } from '@/api/testing/wrapper';
import { useSendParentOtp } from '../settings/useSendParentOtp';
import { useVerifyParentOtp } from '../settings/useVerifyParentOtp';
import { useAttachPhone } from './useAttachPhone';
import { useOnboardingMutations } from './useOnboardingMutations';
import { useRequestPhoneCode } from './useRequestPhoneCode';

const phone = { country_code: 90, number: '5321112233' };
const parent = { phone_number: '5321112233' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The first sending may have arrived: a second would have the right code refused, or a new one sent.
it.each<[string, () => { mutate: (body: never) => void }, object]>([
  [
    'asking for a code to sign in by phone',
    () => useOnboardingMutations().requestPhoneOtpMutation,
    { phone: '+905321112233' },
  ],
  [
    'asking for a code to sign in by e-mail',
    () => useOnboardingMutations().requestEmailOtpMutation,
    { email: 'a@b.c' },
  ],
  [
    'signing in by a code',
    () => useOnboardingMutations().verifyOtpMutation,
    { email: 'a@b.c', code: '123456' },
  ],
  ['asking for a code for a phone number', useRequestPhoneCode, phone],
  ['adding a phone number by a code', useAttachPhone, { ...phone, code: '123456' }],
  ['asking for a code for a parent', useSendParentOtp, parent],
  ['verifying a parent by a code', useVerifyParentOtp, { ...parent, otp: '1234' }],
])('%s is not repeated when the connection is lost', async (_, useSending, body) => {
  const send = jest.fn(() => Promise.reject(new TypeError('Network request failed')));
  globalThis.fetch = send;
  const { result } = renderHook(useSending, { wrapper });
  result.current.mutate(body as never);
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(send).toHaveBeenCalledTimes(1);
});
