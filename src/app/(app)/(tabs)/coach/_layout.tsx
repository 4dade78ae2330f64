export { CoachTabLayout as default } from '@/screens/Tabs/featureTabs';

export const unstable_settings = { anchor: 'index' };
