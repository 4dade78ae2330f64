export { MoreDestination as default } from '@/screens/Tabs/moreDestination';
