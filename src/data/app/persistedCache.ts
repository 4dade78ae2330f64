import type { PersistQueryClientOptions } from '@tanstack/react-query-persist-client';
import { QUERY_CONFIG } from '@/api/config';
import { shouldPersistQuery } from '@/api/queryPersistence';
import { CACHE_VERSION, queryCachePersister } from '@/utils/storage';

/** How the root layout keeps the server-state cache on the device. */
export const persistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: queryCachePersister,
  maxAge: QUERY_CONFIG.CONVERSATIONS.gcTime,
  buster: CACHE_VERSION,
  dehydrateOptions: {
    shouldDehydrateQuery: shouldPersistQuery,
    // What the student sends is kept by the outbox, and nothing else outlives a restart.
    shouldDehydrateMutation: () => false,
  },
};
