import { type QueryKey, useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useNetworkState } from '@/utils/react/useNetworkState';

/** Lessons in lists are judged at the time they were read: nothing is read behind the student's back. */
export const LIVE_COURSE_QUERY = {
  ...RETRY_CONFIG,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
} as const;

/** Read anew on every visit. */
export const ALWAYS_FRESH = { staleTime: 0, refetchOnMount: 'always' } as const;

export const isRecordId = (id: number): boolean => Number.isInteger(id) && id > 0;

interface FirstRead {
  isPending: boolean;
  isPaused: boolean;
}

/** Whether a first read can't go on without a network; lists then show a failure, not a wait. */
export function useIsParked({ isPending, isPaused }: FirstRead): boolean {
  const isSignedIn = useIsSignedIn();
  const { isOnline } = useNetworkState();
  return isSignedIn && isPending && (isPaused || !isOnline);
}

interface OverviewOptions<Data> {
  queryKey: QueryKey;
  queryFn: () => Promise<Data>;
  staleTime?: number;
  refetchOnMount?: 'always';
}

/** One of the lists on the home. A failure that is being read again counts as loading. */
export function useOverviewQuery<Data>(options: OverviewOptions<Data>) {
  const query = useQuery({ ...LIVE_COURSE_QUERY, ...options, enabled: useIsSignedIn() });
  const { data, dataUpdatedAt, isFetching } = query;
  const isParked = useIsParked(query);
  return {
    data,
    dataUpdatedAt,
    isLoading: !isParked && isFetching && (data === undefined || query.isError),
    isError: isParked || (query.isError && !isFetching),
  };
}
