export { PlaceholderScreen as default } from '@/screens/placeholderScreen';
