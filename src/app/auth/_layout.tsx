export { AuthLayout as default } from '@/screens/SignIn/authLayout';
