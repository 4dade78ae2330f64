export { PhoneOtpScreen as default } from '@/screens/Account/phoneAsk/phoneOtpScreen';
