export { CreateAccountScreen as default } from '@/screens/SignIn/createAccountScreen';
