export { redirectSystemPath } from '@/screens/Links/redirectSystemPath';
