import { useInfiniteQuery } from '@tanstack/react-query';
import { RETRY_OFFLINE_PARK_ONLY } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { fetchSchoolExams } from './hubService';
import { mockTestKeys } from './keys';

/** All school exams, page by page. Every visit reads what was loaded before again. */
export function useSchoolExamPages() {
  const isSignedIn = useIsSignedIn();
  return useInfiniteQuery({
    ...RETRY_OFFLINE_PARK_ONLY,
    queryKey: mockTestKeys.hub.schoolExamsPages(),
    queryFn: ({ pageParam }) => fetchSchoolExams(pageParam),
    initialPageParam: 1,
    getNextPageParam: ({ next }, pages) => (next ? pages.length + 1 : undefined),
    enabled: isSignedIn,
    staleTime: 0,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
}
