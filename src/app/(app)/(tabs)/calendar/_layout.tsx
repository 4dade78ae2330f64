export { CalendarTabLayout as default } from '@/shell/tabs/featureTabs';
