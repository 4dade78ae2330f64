export { OnboardingLayout as default } from '@/screens/Account/signUp/onboardingLayout';
