export { ChatScreen as default } from '@/screens/Conversations/chat/screen/chatScreen';
