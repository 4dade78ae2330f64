export { ParentGoalsScreen as default } from '@/screens/Account/signUp/otherProfiles/parentSupportSteps';
