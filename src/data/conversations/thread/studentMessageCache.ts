import type { QueryClient } from '@tanstack/react-query';
import { compact } from '@/utils/jsonObject';
import { filterChanged, mapChanged } from '@/utils/mapChanged';
import type { ChatMessage } from '../chatMessage';
import {
  appendMessage,
  editMessages,
  editThread,
  findMessageInPages,
  persistThread,
  readThread,
  seedThread,
} from './threadCache';

type UpsertOptions = {
  /** The server has the message: it is no longer pending, queued or failed. */
  clearSendMarkers?: boolean;
};

/** The server's copy of a message lacks what only this device knows, such as the local pictures. */
function mergeMessages(
  known: ChatMessage,
  incoming: ChatMessage,
  { clearSendMarkers = false }: UpsertOptions,
): ChatMessage {
  const markers = clearSendMarkers ? incoming : known;
  return compact({
    ...incoming,
    content: incoming.content || known.content,
    images: incoming.images ?? known.images,
    attachments: incoming.attachments ?? known.attachments,
    choices: incoming.choices ?? known.choices,
    sendStatus: incoming.sendStatus ?? markers.sendStatus,
    retryContext: incoming.retryContext ?? markers.retryContext,
  });
}

/** Writes a student's message into its thread: over its own copy, or as the newest. */
export function upsertStudentMessageInCache(
  queryClient: QueryClient,
  conversationUuid: string,
  message: ChatMessage,
  options: UpsertOptions = {},
): void {
  const thread = readThread(queryClient, conversationUuid);
  if (!thread?.pages.length) {
    seedThread(queryClient, conversationUuid, message);
    return;
  }
  const isKnown = findMessageInPages(thread, message.id) !== undefined;
  const merge = (known: ChatMessage) =>
    known.id === message.id ? mergeMessages(known, message, options) : known;
  editThread(queryClient, conversationUuid, (pages) =>
    isKnown
      ? editMessages(pages, (messages) => mapChanged(messages, merge))
      : appendMessage(pages, message),
  );
}

/** A field that is given as undefined is removed. */
export function patchStudentMessageInCache(
  queryClient: QueryClient,
  conversationUuid: string,
  id: string,
  patch: Partial<ChatMessage>,
): boolean {
  return editThread(queryClient, conversationUuid, (pages) =>
    editMessages(pages, (messages) =>
      mapChanged(messages, (message) => (message.id === id ? { ...message, ...patch } : message)),
    ),
  );
}

/** A message that is sent once more comes after all that has been said since. */
export function moveStudentMessageToEnd(
  queryClient: QueryClient,
  conversationUuid: string,
  id: string,
): void {
  const message = findMessageInPages(readThread(queryClient, conversationUuid), id);
  if (!message) return;
  removeStudentMessageFromCache(queryClient, conversationUuid, id);
  editThread(queryClient, conversationUuid, (pages) => appendMessage(pages, message));
}

export function removeStudentMessageFromCache(
  queryClient: QueryClient,
  conversationUuid: string,
  id: string,
): void {
  editThread(queryClient, conversationUuid, (pages) =>
    editMessages(pages, (messages) => filterChanged(messages, (message) => message.id !== id)),
  );
}

/** Whether a message failed together with the conversation that it was to create. */
export function isCreateBoundFailure(
  { id, sendStatus, retryContext }: ChatMessage,
  conversationUuid?: string | null,
  messageUuid?: string | null,
): boolean {
  if (sendStatus !== 'failed' || !retryContext?.createConversation) return false;
  if (conversationUuid && retryContext.conversationUuid !== conversationUuid) return false;
  return !messageUuid || id === messageUuid;
}

/** The messages without such failures: the server has shown that it has them. */
export function clearCreateBoundFailure(
  messages: ChatMessage[],
  conversationUuid?: string | null,
  messageUuid?: string | null,
): ChatMessage[] {
  return mapChanged(messages, (message) => {
    if (!isCreateBoundFailure(message, conversationUuid, messageUuid)) return message;
    const { sendStatus, retryContext, ...stored } = message;
    return stored;
  });
}

export function clearCreateBoundFailureInCache(
  queryClient: QueryClient,
  conversationUuid: string,
  messageUuid?: string | null,
): boolean {
  const hasCleared = editThread(queryClient, conversationUuid, (pages) =>
    editMessages(pages, (messages) =>
      clearCreateBoundFailure(messages, conversationUuid, messageUuid),
    ),
  );
  if (hasCleared) void persistThread(queryClient, conversationUuid);
  return hasCleared;
}

export function hasCreateBoundFailureInCache(
  queryClient: QueryClient,
  conversationUuid: string,
): boolean {
  const pages = readThread(queryClient, conversationUuid)?.pages ?? [];
  return pages.some(({ messages }) =>
    messages.some((message) => isCreateBoundFailure(message, conversationUuid)),
  );
}
