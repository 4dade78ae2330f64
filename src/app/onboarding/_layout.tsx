export { OnboardingLayout as default } from '@/screens/Onboarding/onboardingLayout';
