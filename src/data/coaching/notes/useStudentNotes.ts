import { useInfiniteQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { coachingKeys } from '../coachingKeys';
import { fetchStudentNotes } from '../counselingService';
import { nextPage } from '../pages';
import { useScrolledPages } from '../useScrolledPages';

const NOTES_STALE_MS = 30_000;

/** The coach's notes, newest first, as far as they have been scrolled to. */
export function useStudentNotes(size?: number) {
  const isSignedIn = useIsSignedIn();
  const queryKey = coachingKeys.notes(size);
  const query = useInfiniteQuery({
    ...RETRY_CONFIG,
    queryKey,
    queryFn: ({ pageParam }) => fetchStudentNotes(pageParam, size),
    initialPageParam: 1,
    getNextPageParam: nextPage,
    enabled: isSignedIn,
    staleTime: NOTES_STALE_MS,
    refetchOnMount: true,
    ...kept,
  });
  const { items: notes, ...pages } = useScrolledPages(query, queryKey);
  return { notes, ...pages };
}
