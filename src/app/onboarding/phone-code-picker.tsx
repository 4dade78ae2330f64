export { PhoneCodePickerScreen as default } from '@/screens/Account/signUp/country/phoneCodePickerScreen';
