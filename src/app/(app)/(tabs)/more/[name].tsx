export { MoreDestination as default } from '@/shell/tabs/moreDestination';
