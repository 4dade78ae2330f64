import type { InfiniteData, QueryKey, UseInfiniteQueryResult } from '@tanstack/react-query';
import { useOlderPageHold } from '@/api/olderPageFailure';
import { retryReads } from '@/api/retry';
import type { CounselingPage } from './counselingRecords';
import { flattenPages } from './pages';

type Pages<Item> = InfiniteData<CounselingPage<Item>, number>;

/**
 * A list as far as it has been scrolled to. After a page has failed, the next one is only read when
 * the student asks for it. `subject` says what was searched for, if the list is a search.
 */
export function useScrolledPages<Item extends { id: number }>(
  query: UseInfiniteQueryResult<Pages<Item>>,
  queryKey: QueryKey,
  subject?: string,
) {
  const { isHeld, release } = useOlderPageHold(query, subject);
  const { data, hasNextPage, isFetchingNextPage, fetchNextPage } = query;
  const hasMore = hasNextPage && !isHeld;
  /** A re-read that is under way ends first: cut off, it would leave out the newest entries. */
  const readOlder = async () => {
    if (query.isRefetching) await query.refetch({ cancelRefetch: false });
    await fetchNextPage({ cancelRefetch: false });
  };

  return {
    items: flattenPages(data?.pages ?? []),
    isPending: query.isPending,
    isPaused: query.isPaused,
    /** Nothing is there and nothing could be read. */
    isError: query.isError && !data,
    hasData: data !== undefined,
    isLoadingMore: isFetchingNextPage,
    hasOlderError: isHeld && !isFetchingNextPage,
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
