export { InboxScreen as default } from '@/screens/Conversations/inbox/inboxScreen';
