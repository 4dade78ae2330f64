export { AccessDeniedScreen as default } from '@/screens/Account/signIn/accessDeniedScreen';
