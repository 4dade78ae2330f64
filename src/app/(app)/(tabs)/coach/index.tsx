export { GatedCoachingTab as default } from '@/shell/tabs/featureTabs';
