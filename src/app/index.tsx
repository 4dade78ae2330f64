export { Landing as default } from '@/shell/launch/landing';
