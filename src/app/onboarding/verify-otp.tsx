export { OTPVerificationScreen as default } from '@/screens/SignIn/verifyCode/otpVerificationScreen';
