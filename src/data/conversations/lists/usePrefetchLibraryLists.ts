import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { scopedConversationsQuery } from './useScopedConversations';

const DELAY_MS = 1500;
const FRESH_MS = 60_000;

/** Reads the lists that a student opens next from the inbox, a moment after it has settled. */
export function usePrefetchLibraryLists(isActive: boolean): void {
  const queryClient = useQueryClient();
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => {
      for (const query of [
        scopedConversationsQuery(queryClient, 'inbox', { category: 'other' }),
        scopedConversationsQuery(queryClient, 'favourites', { category: 'qa' }),
        scopedConversationsQuery(queryClient, 'archived', { category: 'qa' }),
      ]) {
        void queryClient.prefetchInfiniteQuery({ ...query, staleTime: FRESH_MS });
      }
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, [isActive, queryClient]);
}
