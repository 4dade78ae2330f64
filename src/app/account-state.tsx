export { AccountStateScreen as default } from '@/screens/SignIn/accountStateScreen';
