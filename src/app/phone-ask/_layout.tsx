export { PhoneAskLayout as default } from '@/screens/Account/phoneAsk/phoneAskLayout';
