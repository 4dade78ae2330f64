import type { InfiniteData, QueryKey, UseInfiniteQueryResult } from '@tanstack/react-query';
import { useNextPage } from '@/api/nextPage';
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
  const { readMore, isLoadingMore } = useNextPage(queryKey, query);
  const { data } = query;

  return {
    items: flattenPages(data?.pages ?? []),
    isPending: query.isPending,
    isPaused: query.isPaused,
    /** Nothing is there and nothing could be read. */
    isError: query.isError && !data,
    hasData: data !== undefined,
    isLoadingMore,
    hasOlderError: isHeld && !isLoadingMore,
    loadMore: () => {
      if (query.hasNextPage && !isHeld) readMore();
    },
    retryOlder: () => {
      release();
      readMore();
    },
    refresh: () => {
      release();
      return retryReads({ queryKey, exact: true });
    },
    isRefreshing: query.isRefetching,
  };
}
