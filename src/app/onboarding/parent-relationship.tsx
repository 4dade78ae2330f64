export { ParentRelationshipScreen as default } from '@/screens/Account/signUp/otherProfiles/parentSupportSteps';
