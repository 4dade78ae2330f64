import { queryClient } from '@/api/queryClient';
import { coachingKeys } from '@/data/coaching/coachingKeys';
import type { CounselingOverview } from '@/data/coaching/counselingRecords';
import {
  isOnboardingComplete,
  onboardingChecklistQuery,
} from '@/data/coaching/onboardingChecklist';
import { overviewOpensHub } from './viewerState';

/** A read that is under way serves everybody who asks. */
const readOverview = () =>
  queryClient.refetchQueries(
    { queryKey: coachingKeys.overview(), exact: true },
    { cancelRefetch: false },
  );

/**
 * Reads the overview again. Where it knows nothing yet of an onboarding that the app takes for
 * finished, the server is asked which of them is right.
 */
export async function rereadHub(): Promise<void> {
  await readOverview();
  const overview = queryClient.getQueryData<CounselingOverview>(coachingKeys.overview());
  if (!overview || overviewOpensHub(overview)) return;
  const { queryKey } = onboardingChecklistQuery;
  if (!isOnboardingComplete(queryClient.getQueryData(queryKey))) return;
  try {
    const checklist = await queryClient.fetchQuery({ ...onboardingChecklistQuery, staleTime: 0 });
    if (isOnboardingComplete(checklist)) await readOverview();
  } catch {
    // The hub stays as it is, and asks again at the next visit.
  }
}
