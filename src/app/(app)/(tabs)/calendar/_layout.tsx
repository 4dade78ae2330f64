export { CalendarTabLayout as default } from '@/screens/Tabs/featureTabs';
