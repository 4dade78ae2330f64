export { TrackSelectScreen as default } from '@/screens/Account/signUp/profile/educationSteps';
