export { SettingsLayout as default } from '@/shell/tabs/featureTabs';
