import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { mockTestKeys } from './keys';
import { pollUntilSettled } from './pollUntilSettled';
import { fetchMockTestResult } from './service';

type ResultOptions = {
  /** Asks again until there is a result. */
  poll?: boolean;
  /** Never trusts what was read before. */
  live?: boolean;
};

export function useMockTestResult(
  metaId: number,
  { poll = false, live = false }: ResultOptions = {},
) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG_404_AWARE,
    ...((poll || live) && { staleTime: 0, refetchOnMount: 'always' }),
    queryKey: mockTestKeys.result(metaId),
    queryFn: () => fetchMockTestResult(metaId),
    enabled: isSignedIn,
    refetchInterval: poll && pollUntilSettled,
  });
}
