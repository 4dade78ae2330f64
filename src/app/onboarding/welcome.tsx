export { WelcomeScreen as default } from '@/screens/Account/signUp/welcomeScreen';
