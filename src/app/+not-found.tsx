export { NotFoundRedirect as default } from '@/shell/launch/notFoundRedirect';
