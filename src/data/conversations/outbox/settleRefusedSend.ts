import type { QueryClient } from '@tanstack/react-query';
import { hasStatus, is404 } from '@/api/ApiError';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { createHeldSignal } from '@/utils/signal';
import { DEFAULT_AGENT } from '../agents';
import { conversationKeys } from '../conversationKeys';
import { retainFirstSendRow } from '../lists/firstSendRows';
import { removeConversationFromList } from '../lists/upsertConversationInList';
import { isComposerDisabledError } from '../refusals';
import { restoreThread } from '../thread/restoreThread';
import {
  removeStudentMessageFromCache,
  upsertStudentMessageInCache,
} from '../thread/studentMessageCache';
import { persistThread } from '../thread/threadCache';
import type { QueuedSend } from './outboxStore';
import { toRow } from './queuedSends';

/** A message could not be sent, and no screen is there to say so. */
export type SendFailure = {
  error: unknown;
  reason: 'conversationClosed' | 'tooManyRequests' | 'other';
};
/** Messages of an earlier run go out before there is a screen that could tell what becomes of them. */
export const sendFailures = createHeldSignal<SendFailure>();
onSessionEnd('failures of messages', sendFailures.clear);

/**
 * Leaves a message that the server refused as failed in its thread, to be sent again, or takes it
 * away when the conversation is closed.
 */
export function settleRefusedSend(
  queryClient: QueryClient,
  send: QueuedSend,
  error: unknown,
): void {
  const { conversationUuid, messageUuid, createConversation } = send;
  // Without it, the thread on the device would be replaced by this one message.
  restoreThread(queryClient, conversationUuid);
  if (isComposerDisabledError(error)) {
    removeStudentMessageFromCache(queryClient, conversationUuid, messageUuid);
    if (createConversation) removeConversationFromList(queryClient, conversationUuid);
    sendFailures.notify({ error, reason: 'conversationClosed' });
  } else {
    upsertStudentMessageInCache(queryClient, conversationUuid, {
      ...toRow(send),
      sendStatus: 'failed',
      retryContext: send,
    });
    if (createConversation) {
      const { agentIdentifier = DEFAULT_AGENT } = createConversation;
      retainFirstSendRow(queryClient, { conversationUuid, agentIdentifier, sendStatus: 'failed' });
    }
    // The conversation itself may be gone.
    if (is404(error)) {
      void queryClient.invalidateQueries({ queryKey: conversationKeys.detail(conversationUuid) });
    }
    sendFailures.notify({ error, reason: hasStatus(error, 429) ? 'tooManyRequests' : 'other' });
  }
  void persistThread(queryClient, conversationUuid);
}
