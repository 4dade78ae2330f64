export { LoaderScreen as default } from '@/screens/Account/academicProfile/loaderScreen';
