export { CheckErrorScreen as default } from '@/shell/academicProfile/checkErrorScreen';
