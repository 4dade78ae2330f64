export { ParentChildSupportScreen as default } from '@/screens/Account/signUp/otherProfiles/parentSupportSteps';
