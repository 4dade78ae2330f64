export { CreateAccountScreen as default } from '@/screens/Account/signIn/createAccountScreen';
