export { AccountStateScreen as default } from '@/screens/Account/signIn/accountStateScreen';
