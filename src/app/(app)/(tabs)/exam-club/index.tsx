export { ExamClubTabRoot as default } from '@/shell/tabs/featureTabs';
