import type { QueryClient } from '@tanstack/react-query';
import { scheduleMessageCacheMaintenance } from '@/api/messageCache';
import {
  restoreInboxHeadOnLaunch,
  startConversationCachePersistence,
} from '@/data/conversations/lists/keepInbox';
import { shownConversations } from '@/data/conversations/lists/storedPages';
import { resumeOutbox } from '@/data/conversations/outbox/delivery';
import { restoreRecentThreads } from '@/data/conversations/thread/restoreThread';
import { windows } from '@/platform/keyValue/windows';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { networkStatus } from '@/utils/networkStatus';

const OTHERS_TURN_MS = 5000;

/** What another window of the app has queued is left to this one when that has been closed. */
function takeOverFromOthers(): void {
  if (!windows.canBeSeveral) return;
  const resume = () =>
    setTimeout(() => {
      if (networkStatus.getSnapshot().isOnline) resumeOutbox();
    }, OTHERS_TURN_MS);
  subscribeForegroundEdge(resume);
  networkStatus.subscribe(resume);
}

/** What follows once the stored cache is back, or has turned out to be unusable. */
export function continueAfterRestore(queryClient: QueryClient): void {
  const steps = [
    () => restoreInboxHeadOnLaunch(queryClient),
    resumeOutbox,
    takeOverFromOthers,
    () => restoreRecentThreads(queryClient, shownConversations(queryClient)),
    () => void startConversationCachePersistence(queryClient),
    () => void scheduleMessageCacheMaintenance(),
  ];
  // A step that fails must not keep queued messages from going out.
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      Logger.error('[launch] a step after the cache restore failed:', error);
    }
  }
}
