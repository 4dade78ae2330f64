export { AcademicProfileConfirmationLayout as default } from '@/screens/Account/academicProfile/academicProfileConfirmationLayout';
