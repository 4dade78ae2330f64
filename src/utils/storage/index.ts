export * from '@/api/messageCache';
export { clearUserStorage, removePersistedCache } from './clearing';
export * from './conversationCache';
export { queryCachePersister, queryCachePersister as mmkvPersister } from './queryCachePersister';
export {
  appStorage,
  appStorage as mmkvStorage,
  CACHE_VERSION,
  QUERY_CACHE_KEY,
  type TextStorage,
} from './stores';
