export { AppLayout as default } from '@/shell/launch/appLayout';

export const unstable_settings = { anchor: '(tabs)' };
