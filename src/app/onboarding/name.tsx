export { NameScreen as default } from '@/screens/Account/signUp/name/nameScreen';
