export { LiveCoursesTabRoot as default } from '@/shell/tabs/featureTabs';
