export { TabsLayout as default } from '@/screens/Tabs/tabsLayout';
