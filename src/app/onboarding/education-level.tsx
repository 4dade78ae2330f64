export { EducationLevelScreen as default } from '@/screens/Account/signUp/profile/educationSteps';
