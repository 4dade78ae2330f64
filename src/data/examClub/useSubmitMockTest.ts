import { useQueryClient } from '@tanstack/react-query';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { mockTestKeys } from './keys';
import { submitMockTest } from './service';
import type { MockTestSubmitBody } from './types';

/** Sends the answers to a mock test. All that is known of mock tests is then read again. */
export function useSubmitMockTest(metaId: number) {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey: mockTestKeys.all,
    mutationFn: (body: MockTestSubmitBody) => submitMockTest(metaId, body),
    retry: false,
    onSuccess: () => {
      // Not awaited: the way to the result doesn't wait for it.
      void queryClient.invalidateQueries({ queryKey: mockTestKeys.all });
    },
  });
}
