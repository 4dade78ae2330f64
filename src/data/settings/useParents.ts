import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useRetry } from '@/api/retry';
import { fetchParents, parentsKeys } from './parentsService';

/**
 * The parents that the student has invited, read anew on every visit. Once reading them has failed,
 * or waits for the network, that stands until there is a list.
 */
export function useParents() {
  const { data, isError, fetchStatus, isFetchedAfterMount } = useQuery({
    ...RETRY_CONFIG,
    queryKey: parentsKeys.list(),
    queryFn: fetchParents,
    staleTime: 0,
    refetchOnMount: 'always',
  });
  const { retry, isRetrying } = useRetry({ queryKey: parentsKeys.list() });
  const isFailed = isError || fetchStatus === 'paused' || isFetchedAfterMount || isRetrying;
  return { parents: data, hasFailed: data === undefined && isFailed, retry, isRetrying };
}
