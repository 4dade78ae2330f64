export { SuccessScreen as default } from '@/screens/Account/signUp/ending/successScreen';
