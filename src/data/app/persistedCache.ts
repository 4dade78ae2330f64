import type { PersistQueryClientOptions } from '@tanstack/react-query-persist-client';
import { KEPT_FOR_MS, kept, shouldPersistQuery } from '@/api/queryPersistence';
import { getAppVersion } from '@/utils/appVersion';
import { CACHE_VERSION, queryCachePersister } from '@/utils/storage';

/** How the root layout keeps the server-state cache on the device. */
export const persistOptions: Omit<PersistQueryClientOptions, 'queryClient'> = {
  persister: queryCachePersister,
  maxAge: KEPT_FOR_MS,
  // Another version of the app may expect other fields.
  buster: `${CACHE_VERSION} ${getAppVersion()}`,
  hydrateOptions: { defaultOptions: { queries: { gcTime: kept.gcTime } } },
  dehydrateOptions: {
    shouldDehydrateQuery: shouldPersistQuery,
    // What the student sends is kept by the outbox, and nothing else outlives a restart.
    shouldDehydrateMutation: () => false,
  },
};
