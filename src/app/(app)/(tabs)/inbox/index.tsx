export { InboxTabRoot as default } from '@/shell/tabs/featureTabs';
