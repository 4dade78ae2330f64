export { LevelScreen as default } from '@/screens/Account/academicProfile/confirmationSteps';
