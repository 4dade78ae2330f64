export { ExamClubTabRoot as default } from '@/screens/Tabs/featureTabs';
