export { formatCountdown, secondsUntilResend } from './countdown';
export { OTPVerificationScreen, type OTPVerificationScreenProps } from './otpVerificationScreen';
