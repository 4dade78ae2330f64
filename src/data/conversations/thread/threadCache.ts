import type { InfiniteData, QueryClient } from '@tanstack/react-query';
import { messagePersister } from '@/api/messageCache';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { Logger } from '@/utils/logger';
import { mapChanged } from '@/utils/mapChanged';
import type { ChatMessage, MessagePage } from '../chatMessage';
import { messageKeys } from '../messageService';
import { keepFailedSends } from '../outbox/failedSends';
import { unsentLast } from '../outbox/queuedSends';

/** A thread as the cache holds it: the newest page first, in each page the oldest message first. */
export type ThreadData = InfiniteData<MessagePage, string | null>;

const HOUR_MS = 60 * 60 * 1000;

/** The age of a thread that must be read when it is opened, and yet may be kept on the device. */
const longAgo = () => Date.now() - HOUR_MS;

export function readThread(
  queryClient: QueryClient,
  conversationUuid: string,
): ThreadData | undefined {
  return queryClient.getQueryData<ThreadData>(messageKeys.list(conversationUuid));
}

/**
 * Edits a thread that is cached; an edit that gives back the same pages changes nothing. The thread
 * stays as old as it is: one row from the socket doesn't bring those that were missed.
 */
export function editThread(
  queryClient: QueryClient,
  conversationUuid: string,
  edit: (pages: MessagePage[]) => MessagePage[],
): boolean {
  const queryKey = messageKeys.list(conversationUuid);
  const state = queryClient.getQueryState<ThreadData>(queryKey);
  if (!state?.data?.pages.length) return false;
  const pages = edit(state.data.pages);
  if (pages === state.data.pages) return false;
  const updatedAt = state.dataUpdatedAt;
  queryClient.setQueryData<ThreadData>(queryKey, { ...state.data, pages }, { updatedAt });
  return true;
}

/** Begins the cached thread of a conversation that the server has not been asked for yet. */
export function seedThread(
  queryClient: QueryClient,
  conversationUuid: string,
  message: ChatMessage,
): void {
  queryClient.setQueryData<ThreadData>(
    messageKeys.list(conversationUuid),
    { pages: [{ messages: [message], nextCursor: null, isSeed: true }], pageParams: [null] },
    { updatedAt: longAgo() },
  );
}

const timesOutdated = new Map<string, number>();
onSessionEnd('outdated threads', () => timesOutdated.clear());

/** Changes whenever a thread is outdated: what was being read then may lack what has come since. */
export const threadEdition = (conversationUuid: string): number =>
  timesOutdated.get(conversationUuid) ?? 0;

/** Has a thread read anew when it is opened, however short a while ago it was read. */
export function outdateThread(queryClient: QueryClient, conversationUuid: string): void {
  timesOutdated.set(conversationUuid, threadEdition(conversationUuid) + 1);
  const thread = queryClient.getQueryCache().find({ queryKey: messageKeys.list(conversationUuid) });
  thread?.setState({ dataUpdatedAt: Math.min(thread.state.dataUpdatedAt, longAgo()) });
}

export function findMessageInPages(
  thread: ThreadData | undefined,
  id: string,
): ChatMessage | undefined {
  for (const { messages } of thread?.pages ?? []) {
    const message = messages.find((candidate) => candidate.id === id);
    if (message) return message;
  }
  return undefined;
}

/** Edits the messages of every page; what stays the same keeps its identity. */
export function editMessages(
  pages: MessagePage[],
  edit: (messages: ChatMessage[]) => ChatMessage[],
): MessagePage[] {
  return mapChanged(pages, (page) => {
    const messages = edit(page.messages);
    return messages === page.messages ? page : { ...page, messages };
  });
}

/** Adds a message to a thread as the newest that the server has, or else as the newest of all. */
export function appendMessage(pages: MessagePage[], message: ChatMessage): MessagePage[] {
  const [newest, ...older] = pages;
  if (!newest) return pages;
  return [{ ...newest, messages: unsentLast([...newest.messages, message]) }, ...older];
}

/** All messages, oldest first; of one that stands on two pages the newer copy at the older place. */
export function flattenAndDedupeMessagePages(pages: readonly MessagePage[]): ChatMessage[] {
  const byId = new Map<string, ChatMessage>();
  for (let index = pages.length - 1; index >= 0; index -= 1) {
    for (const message of pages[index]?.messages ?? []) byId.set(message.id, message);
  }
  return [...byId.values()];
}

/** Writes a thread to the device at once; by itself it is written after it has been read only. */
export async function persistThread(
  queryClient: QueryClient,
  conversationUuid: string,
): Promise<void> {
  const pages = readThread(queryClient, conversationUuid)?.pages;
  if (pages) keepFailedSends(conversationUuid, flattenAndDedupeMessagePages(pages));
  try {
    await messagePersister.persistQueryByKey(messageKeys.list(conversationUuid), queryClient);
  } catch (error) {
    const text = '[studentMessageCache] thread persist after failure transition failed:';
    Logger.warn(text, error);
  }
}
