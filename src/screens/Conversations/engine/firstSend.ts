import { hasStatus } from '@/api/ApiError';
import {
  DEFAULT_AGENT,
  isQuestionPopupAgent,
  VYO_PRACTICE_AGENT,
} from '@/data/conversations/agents';
import type { ChatMessage, RetryContext } from '@/data/conversations/chatMessage';
import { settleStoredCreate } from '@/data/conversations/createOutcome';
import {
  isLocallyHeldCreate,
  retainFirstSendRow,
  settleQueuedConversationRow,
} from '@/data/conversations/lists/firstSendRows';
import { revalidateConversationHead } from '@/data/conversations/lists/headRevalidation';
import { findConversationInListCache } from '@/data/conversations/lists/upsertConversationInList';
import { useOutbox } from '@/data/conversations/outbox/outboxStore';
import { isComposerDisabledError, isDisclaimerRequiredError } from '@/data/conversations/refusals';
import { isCreateBoundFailure } from '@/data/conversations/thread/studentMessageCache';
import { rowsOf, type Thread } from './thread';

type Creation = NonNullable<RetryContext['createConversation']>;

/** Whether a thread holds nothing but failures, among them that of creating its conversation. */
export const isFailedCreate = (rows: readonly ChatMessage[]): boolean =>
  rows.some((row) => isCreateBoundFailure(row)) &&
  rows.every(({ sendStatus }) => sendStatus === 'failed');

/** Whether the next message has to bring its conversation along. */
export const isFirstSend = (thread: Thread): boolean =>
  !thread.isCreated &&
  (thread.host.isPreCreation ||
    isLocallyHeldCreate(thread.queryClient, thread.conversationUuid) ||
    isFailedCreate(rowsOf(thread)));

/** The conversation is on its way to the server, with a first message that nothing may overtake. */
export const isBeingCreated = ({ conversationUuid }: Thread): boolean =>
  useOutbox
    .getState()
    .sends.some((send) => send.conversationUuid === conversationUuid && send.createConversation);

/** What a conversation is created as: like the one whose first message could not be sent before. */
export function creationFor({ queryClient, conversationUuid }: Thread): Creation {
  const kept =
    conversationUuid && isLocallyHeldCreate(queryClient, conversationUuid)
      ? findConversationInListCache(queryClient, conversationUuid)
      : undefined;
  const agentIdentifier = kept?.agent_identifier ?? DEFAULT_AGENT;
  if (!isQuestionPopupAgent(agentIdentifier)) return { agentIdentifier };
  const practicePath = agentIdentifier === VYO_PRACTICE_AGENT ? kept?.practice_path : undefined;
  return {
    agentIdentifier,
    metadata: {
      answer_type: kept?.answer_type ?? 'vyo',
      ...(practicePath && { practice_path: practicePath }),
    },
  };
}

/** Creates the conversation with its first message. */
export async function create(thread: Thread, message: RetryContext): Promise<void> {
  const { conversationUuid, messageUuid, text, attachments, createConversation } = message;
  const { agentIdentifier, metadata } = createConversation ?? {};
  await thread.host.createConversation({
    uuid: conversationUuid,
    agentIdentifier,
    initialMessage: { uuid: messageUuid, text, attachments, metadata },
  });
  noteCreated(thread, messageUuid);
}

/** The server has the conversation: its row in the inbox is like any other from now on. */
export function noteCreated(thread: Thread, messageUuid: string): void {
  const { conversationUuid, queryClient } = thread;
  if (!conversationUuid) return;
  settleStoredCreate(queryClient, { conversationUuid, messageUuid });
  leavePreCreation(thread);
}

/** The thread is read from the server from now on. */
export function leavePreCreation(thread: Thread): void {
  const { conversationUuid, host } = thread;
  thread.isCreated = true;
  if (conversationUuid && !thread.isClosed) host.onConversationCreated?.(conversationUuid);
}

/** What becomes of the inbox row of a conversation that the server did not take. */
export function settleFailedCreate(
  { queryClient, conversationUuid }: Thread,
  error: unknown,
  { agentIdentifier = DEFAULT_AGENT }: Creation,
): void {
  if (!conversationUuid) return;
  const isClosed = isComposerDisabledError(error);
  settleQueuedConversationRow(queryClient, conversationUuid, isClosed ? 'removed' : 'failed');
  if (!isClosed) {
    retainFirstSendRow(queryClient, { conversationUuid, agentIdentifier, sendStatus: 'failed' });
  }
  const isExplained = isClosed || hasStatus(error, 429) || isDisclaimerRequiredError(error);
  // Otherwise the server may have the conversation all the same.
  if (!isExplained) void revalidateConversationHead(queryClient, { force: true });
}
