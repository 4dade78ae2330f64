export { MoreTabLayout as default } from '@/screens/Tabs/moreTabLayout';

export const unstable_settings = { anchor: 'index' };
