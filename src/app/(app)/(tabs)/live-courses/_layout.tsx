export { LiveCoursesLayout as default } from '@/shell/tabs/featureTabs';

export const unstable_settings = { anchor: 'index' };
