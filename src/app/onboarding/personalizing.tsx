export { PersonalizingScreen as default } from '@/screens/Account/signUp/ending/personalizingScreen';
