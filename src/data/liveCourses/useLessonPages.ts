import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useNextPage } from '@/api/nextPage';
import { retryReads } from '@/api/retry';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { ALWAYS_FRESH, LIVE_COURSE_QUERY } from './liveCourseQuery';
import type { Fetched, LiveCourseSearchPage } from './liveCourseRecords';
import { fetchLiveCourseSearch, type LessonSearch } from './liveCourseService';

const LESSON_PAGE_SIZE = 20;

export type LessonPage = Fetched<LiveCourseSearchPage>;

async function readPage(search: LessonSearch, page: number): Promise<LessonPage> {
  const answer = await fetchLiveCourseSearch({ ...search, page, size: LESSON_PAGE_SIZE });
  return { ...answer, fetchedAt: Date.now() };
}

interface LessonPagesOptions {
  queryKey: QueryKey;
  search: LessonSearch;
  enabled?: boolean;
}

/** A list of lessons that is read page by page, each judged at the time it arrived. */
export function useLessonPages({ queryKey, search, enabled = true }: LessonPagesOptions) {
  const isSignedIn = useIsSignedIn();
  const query = useInfiniteQuery({
    ...LIVE_COURSE_QUERY,
    ...ALWAYS_FRESH,
    queryKey,
    queryFn: ({ pageParam }) => readPage(search, pageParam),
    initialPageParam: 1,
    getNextPageParam: ({ next }, pages) => (next ? pages.length + 1 : undefined),
    enabled: enabled && isSignedIn,
  });
  const { isFetchNextPageError } = query;
  const { readMore, isLoadingMore, isMorePaused } = useNextPage(queryKey, query);

  return {
    pages: query.data?.pages,
    isPending: query.isPending,
    isPaused: query.isPaused,
    /** Of the whole list. */
    isError: query.isError && !isFetchNextPageError,
    isFetching: query.isFetching && !query.isFetchingNextPage,
    hasMore: query.hasNextPage,
    isLoadingMore: isLoadingMore && !isMorePaused,
    hasLoadMoreError: isFetchNextPageError || isMorePaused,
    onLoadMore: readMore,
    onRetry: () => retryReads({ queryKey, exact: true }),
  };
}

export type LessonPages = ReturnType<typeof useLessonPages>;
