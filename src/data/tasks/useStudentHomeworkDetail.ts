import { useQuery } from '@tanstack/react-query';
import { is404 } from '@/api/ApiError';
import { retryDelay } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { fetchStudentHomework, isHomeworkNotReady, studentHomeworkKeys } from './studentHomework';

const MAX_RETRIES = 3;

export const homeworkDetailQuery = (id: number) => ({
  queryKey: studentHomeworkKeys.detail(id),
  queryFn: () => fetchStudentHomework(id),
});

/** A homework with its questions; nothing is asked without an id. */
export function useStudentHomeworkDetail(id: number | null) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...homeworkDetailQuery(id ?? -1),
    enabled: isSignedIn && id !== null,
    retry: (failureCount, error) =>
      failureCount < MAX_RETRIES && !is404(error) && !isHomeworkNotReady(error),
    retryDelay,
    refetchOnWindowFocus: false,
  });
}
