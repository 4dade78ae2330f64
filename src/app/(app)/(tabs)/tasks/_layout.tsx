export { TasksTabLayout as default } from '@/screens/Tabs/featureTabs';
