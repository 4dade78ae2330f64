export { SettingsTabLayout as default } from '@/screens/Tabs/featureTabs';
