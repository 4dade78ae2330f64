export { removePersistedCache } from './clearing';
export * from './conversationCache';
export { keptFields } from './keptFields';
export { persist } from './persist';
export { queryCachePersister } from './queryCachePersister';
export {
  appStorage,
  CACHE_VERSION,
  catchUpWith,
  clearStudentStorage,
  onWrittenElsewhere,
  QUERY_CACHE_KEY,
  studentStorage,
  type TextStorage,
} from './stores';
