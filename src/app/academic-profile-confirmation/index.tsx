export { IntroScreen as default } from '@/screens/Account/academicProfile/introScreen';
