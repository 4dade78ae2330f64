import { keepPreviousData, type QueryClient, useQuery } from '@tanstack/react-query';
import { is400 } from '@/api/ApiError';
import { retryReads } from '@/api/retry';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { ALWAYS_FRESH, LIVE_COURSE_QUERY } from './liveCourseQuery';
import type { Fetched, LiveCourseWeek } from './liveCourseRecords';
import { fetchLiveCourseWeek, liveCourseKeys } from './liveCourseService';

export type FetchedWeek = Fetched<LiveCourseWeek>;

async function readWeek(queryClient: QueryClient, number?: number): Promise<FetchedWeek> {
  const week = { ...(await fetchLiveCourseWeek(number)), fetchedAt: Date.now() };
  // The way back to the present week asks for it by its number, and must lead there offline too.
  if (number === undefined) queryClient.setQueryData(liveCourseKeys.week(week.current), week);
  return week;
}

/** The lessons of a week; of the present one without a number. */
export function useLiveCourseWeek(number?: number) {
  const { isOnline } = useNetworkState();
  const query = useQuery({
    ...LIVE_COURSE_QUERY,
    ...ALWAYS_FRESH,
    queryKey: liveCourseKeys.week(number),
    queryFn: ({ client }) => readWeek(client, number),
    enabled: useIsSignedIn(),
    placeholderData: keepPreviousData,
  });
  const { data: week, isPlaceholderData, isSuccess, isFetching } = query;
  return {
    /** The week before, until the one that was asked for is there. */
    week,
    isPending: query.isPending || isPlaceholderData,
    isPaused: query.isPaused,
    isError: query.isError,
    isFetching,
    /** The server knows no such week. */
    isRefused: is400(query.error),
    /** Nothing newer is on its way; offline nothing can be. */
    isSettled: isSuccess && !isPlaceholderData && (!isFetching || !isOnline),
    refetch: () => retryReads({ queryKey: liveCourseKeys.week(number) }),
  };
}
