import { cancelQueryCacheWrite } from './queryCachePersister';
import { appStorage, conversationCache, messageCache, QUERY_CACHE_KEY } from './stores';

/** Drops everything cached from the server, a write that is still waiting included. */
export function removePersistedCache(): void {
  cancelQueryCacheWrite();
  appStorage.removeItem(QUERY_CACHE_KEY);
  messageCache.clear();
  conversationCache.clear();
}
