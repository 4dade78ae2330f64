import { useQuery } from '@tanstack/react-query';
import { retryReads } from '@/api/retry';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { LIVE_COURSE_QUERY } from './liveCourseQuery';
import { fetchLiveCourseSearch, liveCourseKeys, type SearchTab } from './liveCourseService';
import { useLessonPages } from './useLessonPages';

/** The lessons that match a text; an empty one searches for nothing. */
export const useLiveCourseSearch = (query: string, tab: SearchTab) =>
  useLessonPages({
    queryKey: liveCourseKeys.search(query, tab),
    search: { q: query, ordering: 'date', ...(tab !== 'all' && { status: tab }) },
    enabled: query !== '',
  });

async function countMatches(query: string): Promise<number> {
  const { count } = await fetchLiveCourseSearch({ q: query, page: 1, size: 1 });
  return count;
}

/** How many lessons match a text, whenever they take place. */
export function useLiveCourseSearchCount(query: string) {
  const isSignedIn = useIsSignedIn();
  const queryKey = liveCourseKeys.searchCount(query);
  const { data: count, isError } = useQuery({
    ...LIVE_COURSE_QUERY,
    queryKey,
    queryFn: () => countMatches(query),
    enabled: isSignedIn && query !== '',
    staleTime: 0,
  });
  return { count, isError, refetch: () => retryReads({ queryKey }) };
}
