import { useQuery } from '@tanstack/react-query';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { LASTING } from './learningQuery';
import { fetchLearningSources, learningKeys } from './learningService';

/** The student's learning paths. */
export function useLearningSources(isEnabled = true) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...LASTING,
    queryKey: learningKeys.sources(),
    queryFn: fetchLearningSources,
    enabled: isEnabled && isSignedIn,
  });
}
