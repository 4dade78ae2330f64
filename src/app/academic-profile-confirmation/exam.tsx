export { ExamScreen as default } from '@/screens/Account/academicProfile/confirmationSteps';
