import { useInfiniteQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { coachingKeys } from '../coachingKeys';
import { fetchResourceCatalog } from '../counselingService';
import { nextPage } from '../pages';
import { useScrolledPages } from '../useScrolledPages';

/** The books of the catalogue that match what was typed; without a text there is nothing to read. */
export function useResourceCatalog(typed: string) {
  const isSignedIn = useIsSignedIn();
  const term = typed.trim();
  const hasQuery = term !== '';
  const queryKey = coachingKeys.resourceCatalog(term);
  const query = useInfiniteQuery({
    ...RETRY_CONFIG,
    queryKey,
    queryFn: ({ pageParam }) => fetchResourceCatalog(term, pageParam),
    initialPageParam: 1,
    getNextPageParam: nextPage,
    enabled: isSignedIn && hasQuery,
  });
  const { items: results, isPending, ...pages } = useScrolledPages(query, queryKey, term);
  return { results, hasQuery, isPending: isPending && hasQuery, ...pages };
}
