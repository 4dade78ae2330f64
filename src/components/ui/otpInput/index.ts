export { OTPInput, type OTPInputProps } from './otpInput';
