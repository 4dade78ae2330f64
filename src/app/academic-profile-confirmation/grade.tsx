export { GradeScreen as default } from '@/screens/Account/academicProfile/confirmationSteps';
