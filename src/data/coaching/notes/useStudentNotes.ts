import { useInfiniteQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useOlderPageHold } from '@/api/olderPageFailure';
import { kept } from '@/api/queryPersistence';
import { retryReads } from '@/api/retry';
import { useAuthStore } from '@/api/session/authStore';
import { coachingKeys } from '../coachingKeys';
import type { CounselingNote, CounselingPage } from '../counselingRecords';
import { fetchStudentNotes } from '../counselingService';
import { flattenPages, nextPage } from '../pages';

const NOTES_STALE_MS = 30_000;

const NO_PAGES: CounselingPage<CounselingNote>[] = [];

/** The coach's notes, newest first, as far as they have been scrolled to. */
export function useStudentNotes(size?: number) {
  const isSignedIn = useAuthStore((state) => Boolean(state.token));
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
  const { isHeld, release } = useOlderPageHold(query);
  const { data, hasNextPage, isFetchingNextPage, fetchNextPage } = query;
  const pages = data?.pages ?? NO_PAGES;
  const hasMore = hasNextPage && !isHeld;
  /** A re-read that is under way ends first: cut off, it would leave out the newest notes. */
  const readOlder = async () => {
    if (query.isRefetching) await query.refetch({ cancelRefetch: false });
    await fetchNextPage({ cancelRefetch: false });
  };

  return {
    notes: flattenPages(pages),
    totalCount: pages[0]?.count,
    isPending: query.isPending,
    /** Nothing is there and nothing could be read. */
    isError: query.isError && !data,
    hasMore,
    isLoadingMore: isFetchingNextPage,
    /** An older page has failed: the next one is only read when the student asks for it. */
    hasOlderError: isHeld,
    loadMore: () => {
      if (hasMore && !isFetchingNextPage) void readOlder();
    },
    retryOlder: () => {
      release();
      void readOlder();
    },
    refresh: () => {
      release();
      return retryReads({ queryKey, exact: true });
    },
    isRefreshing: query.isRefetching,
  };
}
