import { useQuery } from '@tanstack/react-query';
import { is404 } from '@/api/ApiError';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { ALWAYS_FRESH, isRecordId, LIVE_COURSE_QUERY } from './liveCourseQuery';
import { fetchLiveCourseLesson, liveCourseKeys } from './liveCourseService';

/** One lesson with all that belongs to it. */
export function useLiveCourseLesson(id: number) {
  const isSignedIn = useIsSignedIn();
  const { data, error, isError, dataUpdatedAt } = useQuery({
    ...LIVE_COURSE_QUERY,
    ...RETRY_CONFIG_404_AWARE,
    ...ALWAYS_FRESH,
    queryKey: liveCourseKeys.detail(id),
    queryFn: () => fetchLiveCourseLesson(id),
    enabled: isSignedIn && isRecordId(id),
  });
  const isNotFound = is404(error);
  return { lesson: data, isNotFound, isError: isError && !isNotFound, dataUpdatedAt };
}
