export { NotFoundRedirect as default } from '@/screens/Launch/notFoundRedirect';
