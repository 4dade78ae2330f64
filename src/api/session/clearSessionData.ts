import { CancelledError } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { resetServerEvidence } from '@/screens/Chat/serverEvidence';
import { useCoachingPendingSendsStore } from '@/screens/Coaching/pendingSendsStore';
import { useInboxFilterMenuStore } from '@/screens/Inbox/filterMenuStore';
import { useRecentSearchesStore } from '@/screens/Inbox/recentSearchesStore';
import { useInboxReturnStore } from '@/screens/Inbox/returnStore';
import { useQAHandoffStore } from '@/screens/PhotoQuestion/handoffStore';
import { useTabConfigStore } from '@/screens/Tabs/tabConfigStore';
import { useCampaignIntentStore } from '@/store/campaignIntentStore';
import { useHeldLinkStore } from '@/store/heldLinkStore';
import { bumpSessionEpoch } from '@/store/sessionEpoch';
import { useVideoDockStore } from '@/store/videoDockStore';
import { Logger } from '@/utils/logger';
import { removePersistedCache } from '@/utils/storage';

/** A mutation between two tries would otherwise send its retry in the next student's name. */
function abandonMutations(): void {
  for (const mutation of queryClient.getMutationCache().getAll()) {
    if (mutation.state.status !== 'pending') continue;
    mutation.setOptions({
      ...mutation.options,
      mutationFn: () => Promise.reject(new CancelledError()),
    });
  }
}

const STEPS: readonly (() => void)[] = [
  abandonMutations,
  () => queryClient.clear(),
  removePersistedCache,
  () => useTabConfigStore.getState().reset(),
  () => useCoachingPendingSendsStore.getState().reset(),
  () => useInboxFilterMenuStore.getState().reset(),
  () => useRecentSearchesStore.getState().clear(),
  () => useInboxReturnStore.getState().reset(),
  resetServerEvidence,
  bumpSessionEpoch,
  () =>
    useQAHandoffStore.setState({
      conversationUuid: null,
      seed: null,
      failure: null,
      created: null,
    }),
  () => useCampaignIntentStore.getState().dropRetry(),
  () => useHeldLinkStore.getState().reset(),
  () => useVideoDockStore.getState().close(),
];

/** Stops the reads under way. Never fails: the session ends whatever becomes of them. */
export async function cancelRunningReads(): Promise<void> {
  try {
    await queryClient.cancelQueries();
  } catch (error) {
    Logger.error('Cancelling the queries of an ended session failed:', error);
  }
}

/**
 * Empties every cache and store that holds the student's data. Never fails: a step that throws is
 * reported, and the rest still runs.
 */
export function clearSessionData(): void {
  for (const step of STEPS) {
    try {
      step();
    } catch (error) {
      Logger.error('A step of ending the session failed:', error);
    }
  }
}
