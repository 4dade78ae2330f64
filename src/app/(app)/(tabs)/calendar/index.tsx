export { CalendarTabRoot as default } from '@/screens/Tabs/featureTabs';
