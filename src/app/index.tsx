export { Landing as default } from '@/screens/Launch/landing';
