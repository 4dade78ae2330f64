export { TasksTabRoot as default } from '@/screens/Tabs/featureTabs';
