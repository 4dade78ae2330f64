export { StudyInterestsScreen as default } from '@/screens/Account/signUp/otherProfiles/interestSteps';
