import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { scopedConversationsOptions } from './useScopedConversations';

const DELAY_MS = 1500;
const FRESH_MS = 60_000;

/** Reads the lists that a student opens next from the inbox, a moment after it has settled. */
export function usePrefetchLibraryLists(isActive: boolean): void {
  const queryClient = useQueryClient();
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => {
      for (const query of [
        scopedConversationsOptions(queryClient, 'inbox', { category: 'other' }),
        scopedConversationsOptions(queryClient, 'favourites', { category: 'qa' }),
        scopedConversationsOptions(queryClient, 'archived', { category: 'qa' }),
      ]) {
        void queryClient.prefetchInfiniteQuery({ ...query, staleTime: FRESH_MS });
      }
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, [isActive, queryClient]);
}
