export { formatCountdown, secondsUntilResend, useSecondsUntil } from './countdown';
export { OTPVerificationScreen, type OTPVerificationScreenProps } from './otpVerificationScreen';
export { ResendRow } from './resendRow';
