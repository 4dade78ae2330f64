export { SignUpCodeBrowserScreen as default } from '@/screens/Account/signUp/browser/signUpCodeBrowserScreen';
