export { ApiOverrideScreen as default } from '@/shell/launch/developerLinks';
