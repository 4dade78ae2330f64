import '@/global.css';

export { RootLayout as default } from '@/screens/Launch/rootLayout';

export const unstable_settings = { anchor: 'index' };
