import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { is404 } from '@/api/ApiError';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { isNetworkError, statusOf } from '@/utils/requestFailure';
import { stripClientSendMarkers } from './conversationRecord';
import { runCreateSettledEffects } from './createSettled';
import {
  findConversationInListCache,
  upsertConversationInList,
} from './lists/upsertConversationInList';
import { fetchMessagesPage, MESSAGE_PAGE_SIZE } from './messageService';
import { hasMessageEvidence, hasServerEvidence, noteServerEvidence } from './serverEvidence';
import { settleStaleNotFoundReads } from './thread/useInfiniteMessages';

const CHECK_TIMEOUT_MS = 4000;

/** Whether the server may have taken a conversation although its create failed. */
export const isAmbiguousCreateFailure = (error: unknown): boolean =>
  isNetworkError(error) || (statusOf(error) ?? 0) >= 500;

export type CreateOutcome = 'stored' | 'absent' | 'unknown';

/**
 * Whether the server has a conversation's first message, after a create whose answer was lost.
 * @param create the conversation's uuid and that of its first message
 */
export async function resolveCreateOutcome({
  uuid,
  messageUuid,
}: {
  uuid: string;
  messageUuid: string;
}): Promise<CreateOutcome> {
  if (hasMessageEvidence(messageUuid)) return 'stored';
  try {
    const timeLimit = { timeoutMs: CHECK_TIMEOUT_MS };
    const { messages } = await fetchMessagesPage(uuid, MESSAGE_PAGE_SIZE, null, timeLimit);
    return messages.some(({ id }) => id === messageUuid) ? 'stored' : 'absent';
  } catch (error) {
    return is404(error) ? 'absent' : 'unknown';
  }
}

/** The server has the conversation: its row is like any other from now on. */
function releaseRow(queryClient: QueryClient, conversationUuid: string): void {
  const row = findConversationInListCache(queryClient, conversationUuid);
  if (!row) return;
  upsertConversationInList(queryClient, {
    ...stripClientSendMarkers(row),
    // A list that the server put together before may arrive only now.
    locallyPromotedAt: Date.now(),
  });
}

export function settleStoredCreate(
  queryClient: QueryClient,
  { conversationUuid, messageUuid }: { conversationUuid: string; messageUuid: string },
): void {
  // First: the thread must not be taken for one that is gone, now that it is no longer a failed one.
  settleStaleNotFoundReads(queryClient, conversationUuid);
  releaseRow(queryClient, conversationUuid);
  runCreateSettledEffects(queryClient, messageUuid);
}

type FailedCreate = {
  conversationUuid: string | null | undefined;
  /** The thread shows a first message that failed together with its conversation. */
  hasCreateBoundFailure: boolean;
  hasLocalFailedCreate: boolean;
  /** The conversation's record has come from the server. */
  detailConfirmed: boolean;
  /** Compares the thread with the server; true when the failure is gone. */
  reconcile: (conversationUuid: string) => Promise<boolean>;
};

/** A first message does not stay failed once the server has shown that its conversation exists. */
export function useClearFailedCreateOnEvidence({
  conversationUuid,
  hasCreateBoundFailure,
  hasLocalFailedCreate,
  detailConfirmed,
  reconcile,
}: FailedCreate): void {
  const queryClient = useQueryClient();
  const latestReconcile = useSyncedRef(reconcile);
  useEffect(() => {
    if (!conversationUuid || !hasCreateBoundFailure) return;
    const exists =
      detailConfirmed ||
      hasServerEvidence(conversationUuid) ||
      (!hasLocalFailedCreate && findConversationInListCache(queryClient, conversationUuid));
    if (!exists) return;
    noteServerEvidence(conversationUuid);
    void latestReconcile.current(conversationUuid).then((isCleared) => {
      if (isCleared && hasLocalFailedCreate) releaseRow(queryClient, conversationUuid);
    });
  }, [
    conversationUuid,
    hasCreateBoundFailure,
    hasLocalFailedCreate,
    detailConfirmed,
    latestReconcile,
    queryClient,
  ]);
}
