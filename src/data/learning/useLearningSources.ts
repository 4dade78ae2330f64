import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
import { fetchLearningSources, learningKeys } from './learningService';

/** The student's learning paths. They stay fresh until somebody marks them stale. */
export function useLearningSources(isEnabled = true) {
  const isSignedIn = useAuthStore((state) => Boolean(state.token));
  return useQuery({
    ...RETRY_CONFIG,
    queryKey: learningKeys.sources(),
    queryFn: fetchLearningSources,
    enabled: isEnabled && isSignedIn,
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnWindowFocus: false,
  });
}
