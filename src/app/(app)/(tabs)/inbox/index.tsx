export { InboxTabRoot as default } from '@/screens/Tabs/featureTabs';
