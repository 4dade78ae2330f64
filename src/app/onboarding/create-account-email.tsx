export { CreateAccountEmailScreen as default } from '@/screens/SignIn/createAccountEmailScreen';
