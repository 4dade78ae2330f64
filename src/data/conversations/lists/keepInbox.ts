import { hashKey, type QueryClient } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { requestIdle } from '@/platform/idle';
import { subscribeAppLifecycle } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { useOutbox } from '../outbox/outboxStore';
import { handOverQuestionsUnderWay } from '../questionsUnderWay';
import { listQueuedCreate } from './firstSendRows';
import { revalidateConversationHead } from './headRevalidation';
import {
  flushConversationCache,
  mainListKey,
  restoreConversationHead,
  sweepConversationCache,
} from './storedPages';

const FLUSH_DELAY_MS = 2000;
const IDLE_TIMEOUT_MS = 1000;

/** Shows the inbox as the device has kept it, and asks the server what has changed. */
export function restoreInboxHeadOnLaunch(queryClient: QueryClient): void {
  const isShown = restoreConversationHead(queryClient);
  handOverQuestionsUnderWay();
  for (const send of useOutbox.getState().sends) listQueuedCreate(queryClient, send);
  if (isShown && useAuthStore.getState().token) {
    void revalidateConversationHead(queryClient, { reconcile: true });
  }
}

function attempt(step: () => void): void {
  try {
    step();
  } catch (error) {
    Logger.error('Failed to persist conversation pages:', error);
  }
}

/** Keeps the inbox on the device from now on. */
export function startConversationCachePersistence(queryClient: QueryClient): () => void {
  const mainListHash = hashKey(mainListKey);
  let cancelFlush: (() => void) | undefined;

  const flush = () => {
    cancelFlush?.();
    cancelFlush = undefined;
    attempt(() => flushConversationCache(queryClient));
  };

  const unsubscribeCache = queryClient.getQueryCache().subscribe((event) => {
    if (cancelFlush || event.query.queryHash !== mainListHash) return;
    if (event.type !== 'updated' || event.action.type !== 'success') return;
    // A burst of changes is one write, and that waits until nothing moves on the screen.
    const timer = setTimeout(() => {
      cancelFlush = requestIdle(flush, IDLE_TIMEOUT_MS);
    }, FLUSH_DELAY_MS);
    cancelFlush = () => clearTimeout(timer);
  });

  const unsubscribeLifecycle = subscribeAppLifecycle((phase) => {
    if (phase !== 'background') return;
    flush();
    attempt(sweepConversationCache);
  });

  return () => {
    unsubscribeCache();
    unsubscribeLifecycle();
    cancelFlush?.();
  };
}
