export { MajorsSelectScreen as default } from '@/screens/Account/signUp/otherProfiles/interestSteps';
