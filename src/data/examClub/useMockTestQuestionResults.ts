import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { mockTestKeys } from './keys';
import { pollUntilSettled } from './pollUntilSettled';
import { fetchMockTestQuestionResults } from './service';

export function useMockTestQuestionResults(metaId: number, { enabled = true, poll = false } = {}) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: mockTestKeys.questionResults(metaId),
    queryFn: () => fetchMockTestQuestionResults(metaId),
    enabled: enabled && isSignedIn,
    refetchInterval: poll && pollUntilSettled,
  });
}
