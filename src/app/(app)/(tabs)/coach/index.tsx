export { CoachTabRoot as default } from '@/shell/tabs/featureTabs';
