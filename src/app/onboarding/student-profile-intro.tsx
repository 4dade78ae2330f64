export { StudentProfileIntroScreen as default } from '@/screens/Account/signUp/profile/studentProfileIntroScreen';
