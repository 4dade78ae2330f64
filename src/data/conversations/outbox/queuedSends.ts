import { useMemo } from 'react';
import { mapChanged } from '@/utils/mapChanged';
import type { ChatMessage } from '../chatMessage';
import { type QueuedSend, useOutbox } from './outboxStore';

const toRow = ({ messageUuid, conversationUuid, text, attachments }: QueuedSend): ChatMessage => ({
  id: messageUuid,
  conversationId: conversationUuid,
  role: 'user',
  content: text,
  sendStatus: 'queued',
  ...(attachments.length > 0 && {
    attachments: attachments.map(({ file_name }) => ({ url: '', name: file_name })),
  }),
});

/**
 * A thread's messages with those that wait in the outbox: marked as waiting, and added where the
 * thread was read anew without them.
 */
export function mergeQueuedSends(
  messages: ChatMessage[],
  queuedSends: readonly QueuedSend[],
  conversationUuid: string | null | undefined,
  waitingUuids: ReadonlySet<string> = new Set(),
): ChatMessage[] {
  if (!conversationUuid) return messages;
  const marked = mapChanged<ChatMessage>(messages, (message) => {
    const isUnsent = !message.sendStatus || message.sendStatus === 'pending';
    return message.role === 'user' && isUnsent && waitingUuids.has(message.id)
      ? { ...message, sendStatus: 'queued' }
      : message;
  });
  const missing = queuedSends.filter(
    (send) =>
      send.conversationUuid === conversationUuid &&
      !messages.some(({ id }) => id === send.messageUuid),
  );
  return missing.length > 0 ? [...marked, ...missing.map(toRow)] : marked;
}

/** The messages that wait for a connection, and whether the given conversation has any of them. */
export function usePausedOutboxSends(conversationUuid: string | null | undefined) {
  const { sends, sending } = useOutbox();
  return useMemo(() => {
    const waiting = sends.filter(({ messageUuid }) => !sending.has(messageUuid));
    const own = waiting.filter((send) => send.conversationUuid === conversationUuid);
    return {
      sends: waiting,
      messageUuids: new Set(waiting.map(({ messageUuid }) => messageUuid)),
      hasQueuedSend: own.length > 0,
      hasQueuedCreate: own.some(({ createConversation }) => createConversation),
    };
  }, [sends, sending, conversationUuid]);
}
