import { useQuery } from '@tanstack/react-query';
import { RETRY_OFFLINE_PARK_ONLY } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { fetchSchoolExams } from './hubService';
import { mockTestKeys } from './keys';

/**
 * The newest school exams.
 * @param passive shows what another reader has fetched, and never begins a read by itself
 */
export function useSchoolExamsCard({ enabled = true, passive = false } = {}) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_OFFLINE_PARK_ONLY,
    queryKey: mockTestKeys.hub.schoolExamsCard(),
    queryFn: () => fetchSchoolExams(1),
    enabled: enabled && isSignedIn && !passive,
    refetchOnMount: true,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
}
