export { DevAuthScreen as default } from '@/shell/launch/developerLinks';
