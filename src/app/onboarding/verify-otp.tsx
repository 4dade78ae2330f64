export { OTPVerificationScreen as default } from '@/screens/Account/signIn/verifyCode/otpVerificationScreen';
