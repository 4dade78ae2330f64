export { AppLayout as default } from '@/screens/Launch/appLayout';

export const unstable_settings = { anchor: '(tabs)' };
