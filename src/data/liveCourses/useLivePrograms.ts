import { retryReads } from '@/api/retry';
import { useOverviewQuery } from './liveCourseQuery';
import { fetchLivePrograms, liveCourseKeys } from './liveCourseService';

const queryKey = liveCourseKeys.programs();

const refetch = () => retryReads({ queryKey });

/** All programmes, whenever they take place. */
export function useLivePrograms() {
  const { data: programs, ...state } = useOverviewQuery({ queryKey, queryFn: fetchLivePrograms });
  return { programs, ...state, refetch };
}
