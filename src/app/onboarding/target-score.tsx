export { TargetScoreScreen as default } from '@/screens/Account/signUp/otherProfiles/interestSteps';
