import { hashKey, type QueryClient } from '@tanstack/react-query';
import {
  MESSAGE_CACHE_BUSTER,
  MESSAGE_CACHE_MAX_AGE,
  MESSAGE_PERSISTER_PREFIX,
  readMessageCacheEntry,
  removeMessageCacheEntry,
} from '@/api/messageCache';
import { requestIdle } from '@/platform/idle';
import { asList, asObject, asText, parseObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import type { ChatMessage, MessagePage } from '../chatMessage';
import { messageKeys } from '../messageService';
import { failedMessagesOf } from '../outbox/failedSends';
import { isInOutbox } from '../outbox/outboxStore';
import { upsertStudentMessageInCache } from './studentMessageCache';
import { findMessageInPages, readThread, type ThreadData } from './threadCache';
import { THREAD_STALE_TIME_MS } from './threadQuery';

const RECENT_THREADS = 15;
const IDLE_TIMEOUT_MS = 2000;

const isMessage = (value: unknown): value is ChatMessage => Boolean(asText(asObject(value)?.id));

/** What was being sent again when the app was closed has failed once more, unless the outbox goes on. */
const withoutEndedSend = (message: ChatMessage): ChatMessage =>
  message.sendStatus === 'pending' && !isInOutbox(message.id)
    ? { ...message, sendStatus: 'failed' }
    : message;

function toPage(value: unknown): MessagePage {
  const page = asObject(value);
  return {
    messages: asList(page?.messages).filter(isMessage).map(withoutEndedSend),
    nextCursor: asText(page?.nextCursor) ?? null,
    ...(page?.isSeed === true && { isSeed: true }),
  };
}

function toThread(text: string): { data: ThreadData; updatedAt: number } | null {
  const { buster, state } = parseObject(text) ?? {};
  const { data, dataUpdatedAt } = asObject(state) ?? {};
  const { pages, pageParams } = asObject(data) ?? {};
  const isUsable =
    buster === MESSAGE_CACHE_BUSTER &&
    typeof dataUpdatedAt === 'number' &&
    Date.now() - dataUpdatedAt <= MESSAGE_CACHE_MAX_AGE &&
    Array.isArray(pages) &&
    Array.isArray(pageParams);
  if (!isUsable) return null;
  return {
    data: {
      pages: pages.map(toPage),
      pageParams: pageParams.map((param) => asText(param) ?? null),
    },
    updatedAt: dataUpdatedAt,
  };
}

function readStored(queryClient: QueryClient, conversationUuid: string): void {
  const queryKey = messageKeys.list(conversationUuid);
  const storageKey = `${MESSAGE_PERSISTER_PREFIX}-${hashKey(queryKey)}`;
  const text = readMessageCacheEntry(storageKey);
  if (!text) return;
  const thread = toThread(text);
  if (!thread) {
    removeMessageCacheEntry(storageKey);
    return;
  }
  // What came while nobody kept it up to date is not in it: it has to be read when it is opened.
  const updatedAt = Math.min(thread.updatedAt, Date.now() - THREAD_STALE_TIME_MS);
  queryClient.setQueryData<ThreadData>(queryKey, thread.data, { updatedAt });
}

/**
 * Puts what the device has kept of a thread into the cache: a cached thread may still lack what could
 * not be sent. Tells whether the cache holds the thread now.
 */
export function restoreThread(queryClient: QueryClient, conversationUuid: string): boolean {
  if (!readThread(queryClient, conversationUuid)) readStored(queryClient, conversationUuid);
  for (const message of failedMessagesOf(conversationUuid)) {
    if (findMessageInPages(readThread(queryClient, conversationUuid), message.id)) continue;
    upsertStudentMessageInCache(queryClient, conversationUuid, message);
  }
  return readThread(queryClient, conversationUuid) !== undefined;
}

/** Has the threads that a student is likely to open ready, one after the other when nothing moves. */
export function restoreRecentThreads(
  queryClient: QueryClient,
  conversationUuids: readonly string[],
  limit: number = RECENT_THREADS,
): void {
  const [next, ...others] = conversationUuids.slice(0, limit);
  if (!next) return;
  requestIdle(() => {
    try {
      restoreThread(queryClient, next);
    } catch (error) {
      Logger.error('Failed to restore thread from cache:', error);
    }
    restoreRecentThreads(queryClient, others);
  }, IDLE_TIMEOUT_MS);
}
