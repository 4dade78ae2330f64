import { queryClient } from '@/api/queryClient';
import { retryReads } from '@/api/retry';
import { coachingKeys } from '@/data/coaching/coachingKeys';
import { useCoachingOverview } from '@/data/coaching/overview';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { latestStamp, useCardRetry } from './cardHelpers';

async function readOverviewAgain() {
  const queryKey = coachingKeys.overview();
  await retryReads({ queryKey, exact: true });
  return queryClient.getQueryState(queryKey) ?? { dataUpdatedAt: 0, errorUpdatedAt: 0 };
}

/** The overview for one of the hub's cards, with a "Try again" of the card's own. */
export function useOverviewCard() {
  const overview = useCoachingOverview();
  const { isOnline } = useNetworkState();
  return { ...overview, isOnline, ...useCardRetry(readOverviewAgain, latestStamp(overview)) };
}
