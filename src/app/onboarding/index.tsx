export { LandingScreen as default } from '@/screens/Account/signUp/landingScreen';
