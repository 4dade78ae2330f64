import { notifyManager, type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useCallback, useSyncExternalStore } from 'react';

/**
 * What `read` finds in the server-state cache, kept up to date with all queries whose keys begin
 * with `root`. It runs often: let it be quick, and give a plain value or an unchanged object.
 */
export function useCachedValue<Value>(root: string, read: (queryClient: QueryClient) => Value) {
  const queryClient = useQueryClient();
  const subscribe = useCallback(
    (onChange: () => void) => {
      // Together with the queries' own news, and never in the middle of a render.
      const notify = notifyManager.batchCalls(onChange);
      return queryClient.getQueryCache().subscribe(({ type, query }) => {
        if (query.queryKey[0] !== root) return;
        if (type === 'updated' || type === 'added' || type === 'removed') notify();
      });
    },
    [queryClient, root],
  );
  const getSnapshot = () => read(queryClient);
  return useSyncExternalStore(subscribe, getSnapshot, getSnapshot);
}
