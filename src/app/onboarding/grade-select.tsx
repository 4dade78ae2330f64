export { GradeSelectScreen as default } from '@/screens/Account/signUp/profile/educationSteps';
