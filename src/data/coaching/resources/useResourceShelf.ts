import { useInfiniteQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { coachingKeys } from '../coachingKeys';
import { fetchResourceShelf } from '../counselingService';
import { nextPage } from '../pages';
import { useScrolledPages } from '../useScrolledPages';

const OLD_AFTER_MS = 60 * 60_000;

/** The books from which the student studies, as far as they have been scrolled to. */
export function useResourceShelf(size?: number) {
  const isSignedIn = useIsSignedIn();
  const queryKey = coachingKeys.resourceShelf(size);
  const query = useInfiniteQuery({
    ...RETRY_CONFIG,
    queryKey,
    queryFn: ({ pageParam }) => fetchResourceShelf(pageParam, size),
    initialPageParam: 1,
    getNextPageParam: nextPage,
    enabled: isSignedIn,
    // A book may have been added while no shelf was on the screen. What the last run has left is
    // only shown until the answer is there.
    refetchOnMount: ({ state }) =>
      state.isInvalidated || Date.now() - state.dataUpdatedAt > OLD_AFTER_MS,
    ...kept,
  });
  const { items: resources, ...pages } = useScrolledPages(query, queryKey);
  return { resources, ...pages };
}
