export { CoursesTabRoot as default } from '@/screens/Tabs/featureTabs';
