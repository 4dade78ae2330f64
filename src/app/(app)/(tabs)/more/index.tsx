export { MoreScreen as default } from '@/screens/Tabs/moreScreen';
