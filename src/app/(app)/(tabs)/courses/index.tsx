export { CoursesTabRoot as default } from '@/shell/tabs/featureTabs';
