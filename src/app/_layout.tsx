import '@/global.css';

export { RootLayout as default } from '@/shell/launch/rootLayout';

export const unstable_settings = { anchor: 'index' };
