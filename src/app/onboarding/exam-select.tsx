export { ExamSelectScreen as default } from '@/screens/Account/signUp/profile/educationSteps';
