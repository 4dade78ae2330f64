export { ChatLayout as default } from '@/screens/Conversations/chat/layout/chatLayout';
