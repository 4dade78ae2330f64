export { LandingScreen as default } from '@/screens/Onboarding/landingScreen';
