import { CancelledError } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { bumpSessionEpoch } from '@/api/sessionEpoch';
import { useCoachingPendingSendsStore } from '@/data/coaching/pendingSendsStore';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { useInboxFilterMenuStore } from '@/data/conversations/filterMenuStore';
import { useQAHandoffStore } from '@/data/conversations/handoffStore';
import { useRecentSearchesStore } from '@/data/conversations/recentSearchesStore';
import { useInboxReturnStore } from '@/data/conversations/returnStore';
import { resetServerEvidence } from '@/data/conversations/serverEvidence';
import { useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { useCampaignIntentStore } from '@/services/links/campaignIntentStore';
import { useHeldLinkStore } from '@/services/links/heldLinkStore';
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
