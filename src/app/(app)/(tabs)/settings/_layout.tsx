export { SettingsTabLayout as default } from '@/shell/tabs/featureTabs';
