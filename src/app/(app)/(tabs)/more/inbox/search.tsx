export { InboxSearchScreen as default } from '@/screens/Conversations/inbox/search/inboxSearchScreen';
