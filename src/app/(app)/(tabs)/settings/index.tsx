export { SettingsTabRoot as default } from '@/screens/Tabs/featureTabs';
