import { useMemo } from 'react';
import { mapChanged } from '@/utils/mapChanged';
import type { ChatMessage } from '../chatMessage';
import { hasMessageEvidence } from '../serverEvidence';
import { type QueuedSend, useOutbox } from './outboxStore';

/** A message as its thread shows it when the outbox is all that remembers it. */
export const toRow = ({
  messageUuid,
  conversationUuid,
  text,
  attachments,
}: QueuedSend): ChatMessage => ({
  id: messageUuid,
  conversationId: conversationUuid,
  role: 'user',
  content: text,
  ...(attachments.length > 0 && {
    attachments: attachments.map(({ file_name }) => ({ url: '', name: file_name })),
  }),
});

/**
 * Messages with those at their end that the server does not have yet, in the order in which it will
 * get them: all that it has stands above them, an answer that has just come too.
 */
export function unsentLast(messages: ChatMessage[]): ChatMessage[] {
  const unsent = useOutbox
    .getState()
    .sends.flatMap(({ messageUuid }) =>
      hasMessageEvidence(messageUuid) ? [] : (messages.find(({ id }) => id === messageUuid) ?? []),
    );
  const isInPlace = unsent.every(
    (message, index) => message === messages[messages.length - unsent.length + index],
  );
  if (isInPlace) return messages;
  return [...messages.filter((message) => !unsent.includes(message)), ...unsent];
}

/**
 * A thread's messages with those of the outbox, also where the thread was read anew without them.
 * The ones that wait for a connection are marked.
 */
export function mergeQueuedSends(
  messages: ChatMessage[],
  pendingSends: readonly QueuedSend[],
  conversationUuid: string | null | undefined,
  waitingUuids: ReadonlySet<string> = new Set(),
): ChatMessage[] {
  if (!conversationUuid) return messages;
  const missing = pendingSends.filter(
    (send) =>
      send.conversationUuid === conversationUuid &&
      !messages.some(({ id }) => id === send.messageUuid),
  );
  const all = missing.length > 0 ? [...messages, ...missing.map(toRow)] : messages;
  return mapChanged<ChatMessage>(all, (message) => {
    const isUnsent = !message.sendStatus || message.sendStatus === 'pending';
    return message.role === 'user' && isUnsent && waitingUuids.has(message.id)
      ? { ...message, sendStatus: 'queued' }
      : message;
  });
}

/**
 * All messages on their way, which of them wait for a connection, whether the given conversation has
 * any of these, and whether it is still to be created itself.
 */
export function usePausedOutboxSends(conversationUuid: string | null | undefined) {
  const { sends, sending } = useOutbox();
  return useMemo(() => {
    const waiting = sends.filter(({ messageUuid }) => !sending.has(messageUuid));
    const own = waiting.filter((send) => send.conversationUuid === conversationUuid);
    return {
      sends,
      messageUuids: new Set(waiting.map(({ messageUuid }) => messageUuid)),
      isBeingCreated: sends.some(
        (send) => send.conversationUuid === conversationUuid && send.createConversation,
      ),
      hasQueuedSend: own.length > 0,
      hasQueuedCreate: own.some(({ createConversation }) => createConversation),
    };
  }, [sends, sending, conversationUuid]);
}
