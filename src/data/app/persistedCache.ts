import type { PersistQueryClientOptions } from '@tanstack/react-query-persist-client';
import { QUERY_CONFIG } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { shouldPersistMutation, shouldPersistQuery } from '@/api/queryPersistence';
import { registerOutboxMutationDefaults } from '@/data/conversations/outbox';
import { CACHE_VERSION, queryCachePersister } from '@/utils/storage';

// Here and not beside the query client: the sends stand on the API client, which stands on the query
// client. Whoever restores the cache loads this module first, so restored sends find their functions.
registerOutboxMutationDefaults(queryClient);

/** How the root layout keeps the server-state cache on the device. */
export const persistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: queryCachePersister,
  maxAge: QUERY_CONFIG.CONVERSATIONS.gcTime,
  buster: CACHE_VERSION,
  dehydrateOptions: {
    shouldDehydrateQuery: shouldPersistQuery,
    shouldDehydrateMutation: shouldPersistMutation,
  },
};
