import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { mockTestKeys } from './keys';
import { fetchMockTestSheet } from './service';

export function useMockTestSheet(metaId: number) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: mockTestKeys.sheet(metaId),
    queryFn: () => fetchMockTestSheet(metaId),
    enabled: isSignedIn,
  });
}
