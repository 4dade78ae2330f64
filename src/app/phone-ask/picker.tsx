export { PhonePickerScreen as default } from '@/screens/Account/phoneAsk/phonePickerScreen';
