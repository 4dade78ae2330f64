export { CreateAccountEmailScreen as default } from '@/screens/Account/signIn/createAccountEmailScreen';
