export { CollectionScreen as default } from '@/screens/Conversations/inbox/library/collectionScreen';
