import type { TranslateFn } from '@/localization';

export const otpChannelCopy = (isEmail: boolean, t: TranslateFn) =>
  isEmail
    ? { title: t('v3.auth.otp.emailTitle'), subtitle: t('v3.auth.otp.emailDescription') }
    : { title: t('v3.auth.otp.phoneTitle'), subtitle: t('v3.auth.otp.phoneDescription') };
