export { TasksTabRoot as default } from '@/shell/tabs/featureTabs';
