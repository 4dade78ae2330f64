import { retryReads } from '@/api/retry';
import { ALWAYS_FRESH, useOverviewQuery } from './liveCourseQuery';
import { fetchLiveCourseHome, liveCourseKeys } from './liveCourseService';

const queryKey = liveCourseKeys.home();

const refetch = () => retryReads({ queryKey });

/** The next lessons and those already taught. */
export function useLiveCourseHome() {
  const { data: home, ...state } = useOverviewQuery({
    ...ALWAYS_FRESH,
    queryKey,
    queryFn: fetchLiveCourseHome,
  });
  return { home, ...state, refetch };
}
