export { CoachTabRoot as default } from '@/screens/Tabs/featureTabs';
