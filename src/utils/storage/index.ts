export { removePersistedCache } from './clearing';
export * from './conversationCache';
export { queryCachePersister } from './queryCachePersister';
export {
  appStorage,
  CACHE_VERSION,
  clearStudentStorage,
  QUERY_CACHE_KEY,
  studentStorage,
  type TextStorage,
} from './stores';
