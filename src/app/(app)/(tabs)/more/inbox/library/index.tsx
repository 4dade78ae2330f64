export { LibraryScreen as default } from '@/screens/Conversations/inbox/library/libraryScreen';
