export { AuthLayout as default } from '@/screens/Account/signIn/authLayout';
