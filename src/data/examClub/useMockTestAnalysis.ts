import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { mockTestKeys } from './keys';
import { pollUntilSettled } from './pollUntilSettled';
import { fetchMockTestAnalysis } from './service';

export function useMockTestAnalysis(metaId: number, { enabled = true, poll = false } = {}) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: mockTestKeys.analysis(metaId),
    queryFn: () => fetchMockTestAnalysis(metaId),
    enabled: enabled && isSignedIn,
    refetchInterval: poll && pollUntilSettled,
  });
}
