import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { useRetry } from '@/api/retry';
import { useAuthStore } from '@/api/session/authStore';
import { fetchStudentReferral, referralKeys } from './studentReferral';

/** An invitation code that may have run out is never offered: a failed re-read counts. */
export function useStudentReferral() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const { data: referral, status } = useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: referralKeys.me(),
    queryFn: fetchStudentReferral,
    enabled: isAuthenticated,
    staleTime: 0,
    refetchOnMount: 'always',
    ...kept,
  });
  const { retry } = useRetry({ queryKey: referralKeys.me() });
  return { referral, status, retry };
}
