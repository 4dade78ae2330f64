import { useInfiniteQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { RETRY_CONFIG } from '@/api/config';
import { useNextPage } from '@/api/nextPage';
import { useOlderPageFailure } from '@/api/olderPageFailure';
import { queryClient } from '@/api/queryClient';
import { kept } from '@/api/queryPersistence';
import { retryReads } from '@/api/retry';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useOnReturn } from '@/utils/react/useOnReturn';
import { coachingKeys } from './coachingKeys';
import { fetchCoachingSessionHistory, SESSION_HISTORY_PAGE_SIZE } from './counselingService';
import { flattenPages, nextPage } from './pages';
import { isSummaryPreparing, summaryPollInterval } from './sessionFormat';
import type { SessionPage, SessionPages } from './sessions';

const NO_PAGES: SessionPage[] = [];

/** Reads the history again when the student comes back to a summary that was on its way. */
export function useSessionHistoryFocusReread({
  size,
  enabled,
}: {
  size: number;
  enabled: boolean;
}) {
  useOnReturn(() => {
    const queryKey = coachingKeys.sessionHistory(size);
    const history = queryClient.getQueryState<SessionPages>(queryKey);
    const wasPreparing = history?.data?.pages
      .flatMap(({ results }) => results)
      .some((session) => isSummaryPreparing(session, history.dataUpdatedAt));
    if (enabled && wasPreparing) {
      void queryClient.refetchQueries({ queryKey }, { cancelRefetch: false });
    }
  });
}

/** The student's sessions so far, newest first, as far as they have been scrolled to. */
export function useSessionHistory(size = SESSION_HISTORY_PAGE_SIZE) {
  const queryKey = coachingKeys.sessionHistory(size);
  const isSignedIn = useIsSignedIn();
  const isFocused = useIsFocused();
  const query = useInfiniteQuery({
    ...RETRY_CONFIG,
    queryKey,
    queryFn: ({ pageParam }) => fetchCoachingSessionHistory(pageParam, size),
    initialPageParam: 1,
    getNextPageParam: nextPage,
    enabled: isSignedIn,
    // What the last run has left lacks the sessions since.
    refetchOnMount: true,
    refetchInterval: ({ state }) =>
      isFocused &&
      summaryPollInterval((state.data?.pages ?? NO_PAGES).flatMap(({ results }) => results)),
    ...kept,
  });
  useSessionHistoryFocusReread({ size, enabled: isSignedIn });

  const hasFailed = useOlderPageFailure(query);
  const { readMore, isLoadingMore } = useNextPage(queryKey, query);
  const { data } = query;
  const hasMore = query.hasNextPage && !hasFailed;
  return {
    sessions: flattenPages(data?.pages ?? NO_PAGES),
    isPending: query.isPending,
    /** Nothing is there and nothing could be read. */
    isError: query.isError && !data,
    isPaused: query.fetchStatus === 'paused',
    hasData: data !== undefined,
    hasMore,
    isLoadingMore,
    hasOlderError: hasFailed && !isLoadingMore,
    dataUpdatedAt: query.dataUpdatedAt,
    loadMore: () => {
      if (hasMore) readMore();
    },
    retryOlder: readMore,
    refresh: () => query.refetch(),
    retry: () => void retryReads({ queryKey }),
  };
}
