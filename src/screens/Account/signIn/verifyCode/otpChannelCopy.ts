import type { Translate } from '@/localization';

export const otpChannelCopy = (isEmail: boolean, t: Translate) =>
  isEmail
    ? { title: t('v3.auth.otp.emailTitle'), subtitle: t('v3.auth.otp.emailDescription') }
    : { title: t('v3.auth.otp.phoneTitle'), subtitle: t('v3.auth.otp.phoneDescription') };
