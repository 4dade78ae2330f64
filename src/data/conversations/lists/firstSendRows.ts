import type { QueryClient } from '@tanstack/react-query';
import { useCachedValue } from '@/api/useCachedValue';
import { DEFAULT_AGENT } from '../agents';
import type { QandaMetadata } from '../chatMessage';
import { categoryForNewConversation } from '../conversationRecord';
import { wasDeleted } from '../deletedConversations';
import type { QueuedSend } from '../outbox/outboxStore';
import {
  findConversationInListCache,
  removeConversationFromList,
  upsertConversationInList,
} from './upsertConversationInList';

/** Whether a conversation is known to this device alone: its first message is queued or has failed. */
export function isLocallyHeldCreate(
  queryClient: QueryClient,
  id: string | null | undefined,
): boolean {
  return Boolean(id && findConversationInListCache(queryClient, id)?.send_status);
}

export function useHasLocalFailedCreate(conversationUuid: string | null | undefined): boolean {
  return useCachedValue('conversations', (queryClient) =>
    isLocallyHeldCreate(queryClient, conversationUuid),
  );
}

/** What becomes of a conversation whose queued first message has been refused. */
export function settleQueuedConversationRow(
  queryClient: QueryClient,
  id: string,
  outcome: 'removed' | 'failed',
): void {
  const row = findConversationInListCache(queryClient, id);
  if (row?.send_status !== 'queued') return;
  if (outcome === 'removed') removeConversationFromList(queryClient, id);
  else upsertConversationInList(queryClient, { ...row, send_status: 'failed' });
}

type FirstSend = {
  conversationUuid: string;
  agentIdentifier: string;
  sendStatus: 'queued' | 'failed';
  /** The choices of a photo question. */
  metadata?: QandaMetadata;
};

/** Lists a conversation whose first message is queued or has failed, also where it never was listed. */
export function retainFirstSendRow(
  queryClient: QueryClient,
  { conversationUuid, agentIdentifier, sendStatus, metadata }: FirstSend,
): void {
  if (wasDeleted(conversationUuid)) return;
  upsertConversationInList(queryClient, {
    title: '',
    emoji: '',
    agent_identifier: agentIdentifier,
    category: categoryForNewConversation(agentIdentifier),
    created_at: new Date().toISOString(),
    ...findConversationInListCache(queryClient, conversationUuid),
    id: conversationUuid,
    send_status: sendStatus,
    ...(metadata && {
      answer_type: metadata.answer_type,
      practice_path: metadata.practice_path,
    }),
  });
}

/** Lists the conversation that a message will create as soon as the server can be reached. */
export function listQueuedCreate(
  queryClient: QueryClient,
  { conversationUuid, createConversation }: QueuedSend,
): void {
  if (!createConversation) return;
  const row = findConversationInListCache(queryClient, conversationUuid);
  if (row?.send_status === 'queued') return;
  const { agentIdentifier = DEFAULT_AGENT, metadata } = createConversation;
  retainFirstSendRow(queryClient, {
    conversationUuid,
    agentIdentifier,
    sendStatus: 'queued',
    metadata,
  });
}
