export { ConsentScreen as default } from '@/screens/Account/signUp/ending/consentScreen';
