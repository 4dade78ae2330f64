export { LiveCoursesTabRoot as default } from '@/screens/Tabs/featureTabs';
