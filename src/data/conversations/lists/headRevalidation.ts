import type { QueryClient } from '@tanstack/react-query';
import { QUERY_CONFIG } from '@/api/config';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { watchSession } from '@/api/sessionEpoch';
import { Logger } from '@/utils/logger';
import { CONVERSATION_PAGE_SIZE, fetchConversations } from '../conversationService';
import {
  preserveFailedConversationsInPage,
  preservePromotedConversationsInPage,
} from './freshPage';
import type { ConversationList } from './listCache';
import { dropRecentlyArchived } from './recentlyArchived';
import { mainListKey, supersedeStoredHead } from './storedPages';

/** Of all requests for a forced read, one in this time goes out at once and one at its end. */
export const FORCED_HEAD_REVALIDATION_WINDOW_MS = 10_000;

type Mode = 'gated' | 'reconcile' | 'forced';

type Revalidations = {
  isHeadRead: boolean;
  running: { mode: Mode; run: Promise<void> } | null;
  forced: Promise<void> | null;
  /** The forced read at the end of the current window, for all who have asked for one in it. */
  deferred: Promise<void> | null;
  lastForcedAt: number;
};

const nothingYet = (): Revalidations => ({
  isHeadRead: false,
  running: null,
  forced: null,
  deferred: null,
  lastForcedAt: 0,
});

/** Replaced when a session ends: the next student's reads join none of the last one's. */
let session = nothingYet();

onSessionEnd('reads of the inbox', () => {
  session = nothingYet();
});

async function readHead(queryClient: QueryClient, mode: Mode): Promise<void> {
  const isSameSession = watchSession();
  const known = queryClient.getQueryState<ConversationList>(mainListKey);
  if (!known?.data?.pages.length) return;
  const isFresh = Date.now() - known.dataUpdatedAt < QUERY_CONFIG.CONVERSATIONS.staleTime;
  if (mode === 'gated' && isFresh) return;
  try {
    const page = await fetchConversations(CONVERSATION_PAGE_SIZE);
    if (!isSameSession()) return;
    const withFailed = preserveFailedConversationsInPage(queryClient, page);
    const withPromoted = preservePromotedConversationsInPage(queryClient, withFailed);
    const head = dropRecentlyArchived(withPromoted);
    supersedeStoredHead();
    queryClient.setQueryData<ConversationList>(
      mainListKey,
      (list) => list && { ...list, pages: [head, ...list.pages.slice(1)] },
    );
    session.isHeadRead = true;
  } catch (error) {
    Logger.error('Inbox head revalidation failed:', error);
  }
}

function join(queryClient: QueryClient, mode: 'gated' | 'reconcile'): Promise<void> {
  const own = session;
  if (own.running && (mode === 'gated' || own.running.mode === mode)) return own.running.run;
  const started = { mode, run: readHead(queryClient, mode) };
  own.running = started;
  return started.run.finally(() => {
    if (own.running === started) own.running = null;
  });
}

function force(queryClient: QueryClient): Promise<void> {
  const own = session;
  own.lastForcedAt = Date.now();
  own.forced = readHead(queryClient, 'forced').finally(() => {
    own.forced = null;
  });
  return own.forced;
}

function forceInTurn(queryClient: QueryClient): Promise<void> {
  const own = session;
  if (own.forced) return own.forced;
  if (own.deferred) return own.deferred;
  const elapsed = Date.now() - own.lastForcedAt;
  const isTooSoon = elapsed >= 0 && elapsed < FORCED_HEAD_REVALIDATION_WINDOW_MS;
  if (!isTooSoon) return force(queryClient);
  own.deferred = new Promise((resolve) => {
    setTimeout(() => {
      own.deferred = null;
      resolve(own === session ? force(queryClient) : undefined);
    }, FORCED_HEAD_REVALIDATION_WINDOW_MS - elapsed);
  });
  return own.deferred;
}

/**
 * Reads the inbox's first page again: when it is old, always (`reconcile`), or always and soon,
 * however often it is asked for (`force`). Never fails: the inbox stays as it is then.
 */
export function revalidateConversationHead(
  queryClient: QueryClient,
  { force: isForced, reconcile }: { force?: boolean; reconcile?: boolean } = {},
): Promise<void> {
  if (isForced) return forceInTurn(queryClient);
  return join(queryClient, reconcile ? 'reconcile' : 'gated');
}

/** Called where the inbox's own query has read its first page from the server. */
export function noteHeadReadSucceeded(): void {
  session.isHeadRead = true;
}

export async function reconcileHeadIfNeverRead(queryClient: QueryClient): Promise<void> {
  const own = session;
  await own.running?.run;
  if (own === session && !own.isHeadRead) {
    await revalidateConversationHead(queryClient, { reconcile: true });
  }
}
