export { PhoneAskScreen as default } from '@/screens/Account/phoneAsk/phoneAskScreen';
