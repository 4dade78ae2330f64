import { cancelQueryCacheWrite } from './queryCachePersister';
import { appStorage, conversationCache, messageCache, QUERY_CACHE_KEY } from './stores';

const USER_STORE_KEYS = [
  'auth-storage',
  'config-storage',
  'tab-config-storage',
  'vyo-consent-storage',
  'vyo-learning-storage',
  'coaching-pending-sends-storage',
  'inbox-filter-menu-storage',
];

/** Drops everything cached from the server, a write that is still waiting included. */
export function removePersistedCache(): void {
  cancelQueryCacheWrite();
  appStorage.removeItem(QUERY_CACHE_KEY);
  messageCache.clear();
  conversationCache.clear();
}

/** Drops the signed-out student's stores and caches; settings of the device stay. */
export function clearUserStorage(): void {
  for (const key of USER_STORE_KEYS) appStorage.removeItem(key);
  removePersistedCache();
}
