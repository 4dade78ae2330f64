export { AccessDeniedScreen as default } from '@/screens/SignIn/accessDeniedScreen';
