export { CalendarTabRoot as default } from '@/shell/tabs/featureTabs';
