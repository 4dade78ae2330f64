import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
import { mockTestKeys } from './keys';
import { fetchMockTestSheet } from './service';

export function useMockTestSheet(metaId: number) {
  const isSignedIn = useAuthStore((state) => Boolean(state.token));
  return useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: mockTestKeys.sheet(metaId),
    queryFn: () => fetchMockTestSheet(metaId),
    enabled: isSignedIn,
  });
}
