export { TasksTabLayout as default } from '@/shell/tabs/featureTabs';
