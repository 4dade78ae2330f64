export { HomeScreen as default } from '@/screens/Conversations/inbox/homeScreen';
