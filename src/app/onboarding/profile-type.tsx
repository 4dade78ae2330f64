export { ProfileTypeScreen as default } from '@/screens/Account/signUp/otherProfiles/profileTypeScreen';
