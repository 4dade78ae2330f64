export { ParentGradeSelectScreen as default } from '@/screens/Account/signUp/otherProfiles/parentSchoolSteps';
