import type { QueryClient } from '@tanstack/react-query';
import { mockTestKeys } from './keys';
import type { MockTestResult } from './types';

/**
 * Carries the state that a submission was answered with into the result known so far, which must
 * not go on saying "failed". "ready" only comes with the result itself.
 */
export function seedResultState(queryClient: QueryClient, metaId: number, state: string): void {
  const queryKey = mockTestKeys.result(metaId);
  const known = queryClient.getQueryData<MockTestResult>(queryKey);
  if (known && state !== 'ready' && known.state !== state) {
    queryClient.setQueryData<MockTestResult>(queryKey, { ...known, state });
  }
  void queryClient.invalidateQueries({ queryKey, exact: true, refetchType: 'none' });
}
