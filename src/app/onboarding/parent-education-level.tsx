export { ParentEducationLevelScreen as default } from '@/screens/Account/signUp/otherProfiles/parentSchoolSteps';
