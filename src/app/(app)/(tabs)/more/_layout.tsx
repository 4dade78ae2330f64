export { MoreTabLayout as default } from '@/shell/tabs/moreTabLayout';

export const unstable_settings = { anchor: 'index' };
