import { queryClient } from '@/api/queryClient';
import { mockTestKeys } from '@/data/examClub/keys';
import { showMockTestResult } from '../flow';

/** For answers that were sent from elsewhere: the lists don't know of them yet either. */
export function showEarlierResult(metaId: number): void {
  void queryClient.invalidateQueries({ queryKey: mockTestKeys.hub.all });
  showMockTestResult(metaId);
}
