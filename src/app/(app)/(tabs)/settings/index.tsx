export { SettingsTabRoot as default } from '@/shell/tabs/featureTabs';
