export { TrackScreen as default } from '@/screens/Account/academicProfile/confirmationSteps';
