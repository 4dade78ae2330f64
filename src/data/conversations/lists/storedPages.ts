import type { QueryClient } from '@tanstack/react-query';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { asObject, asText, asTextOrNull, compact, parseObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import {
  CONVERSATION_CACHE_BUSTER,
  CONVERSATION_CACHE_MAX_AGE,
  CONVERSATION_CACHE_MAX_PAGES,
  CONVERSATION_INDEX_KEY,
  CONVERSATION_PERSISTER_PREFIX,
  clearConversationCache,
  conversationCacheKeys,
  readConversationCacheEntry,
  removeConversationCacheEntry,
  writeConversationCacheEntry,
} from '@/utils/storage';
import { conversationKeys } from '../conversationKeys';
import {
  type ConversationPage,
  type ConversationRecord,
  mapConversation,
} from '../conversationRecord';
import { CONVERSATION_PAGE_SIZE } from '../conversationService';
import type { ConversationList } from './listCache';

/** The inbox's own list, the only one whose pages are kept on the device. */
export const mainListKey = conversationKeys.list(CONVERSATION_PAGE_SIZE);

const HEAD = '@head';

/** Names a page by the cursor that brought it. */
export const cursorKey = (cursor: string | null | undefined): string => cursor ?? HEAD;

const pageStorageKey = (key: string) => `${CONVERSATION_PERSISTER_PREFIX}-${key}`;

/** Pages that this run has taken from the device or read anew: their stored copies are history. */
const takenCursors = new Set<string>();
const lastWrittenPages = new Map<string, ConversationPage>();

onSessionEnd('stored pages of the inbox', () => {
  takenCursors.clear();
  lastWrittenPages.clear();
});

type PageIndex = { updatedAt: number; cursors: readonly unknown[] };

function readIndex(): PageIndex | null {
  const text = readConversationCacheEntry(CONVERSATION_INDEX_KEY);
  if (!text) return null;
  const { buster, updatedAt, cursors } = parseObject(text) ?? {};
  const isUsable =
    buster === CONVERSATION_CACHE_BUSTER &&
    typeof updatedAt === 'number' &&
    Date.now() - updatedAt <= CONVERSATION_CACHE_MAX_AGE &&
    Array.isArray(cursors);
  if (isUsable) return { updatedAt, cursors };
  clearConversationCache();
  lastWrittenPages.clear();
  return null;
}

/** An earlier version of the app may have written the row. */
function toRow(value: unknown): ConversationRecord | null {
  const row = mapConversation(value);
  const raw = asObject(value);
  if (!row || !raw) return null;
  const { send_status, locallyPromotedAt } = raw;
  return compact<ConversationRecord>({
    ...row,
    processingMessageUuid: asTextOrNull(raw.processingMessageUuid),
    send_status: send_status === 'queued' || send_status === 'failed' ? send_status : undefined,
    answer_type: asText(raw.answer_type),
    practice_path: asText(raw.practice_path),
    locallyPromotedAt: typeof locallyPromotedAt === 'number' ? locallyPromotedAt : undefined,
  });
}

function readPage(key: string): ConversationPage | null {
  const text = readConversationCacheEntry(pageStorageKey(key));
  if (!text) return null;
  const page = asObject(parseObject(text)?.page);
  if (Array.isArray(page?.results)) {
    const results = page.results.flatMap((row) => toRow(row) ?? []);
    return { results, nextCursor: asText(page.nextCursor) ?? null };
  }
  Logger.error('A cached conversation page could not be read', { key });
  removeConversationCacheEntry(pageStorageKey(key));
  return null;
}

/** The stored page behind a cursor, once in each run; after that the server has it. */
export function takeDiskPage(cursor?: string | null): ConversationPage | null {
  const key = cursorKey(cursor);
  if (takenCursors.has(key)) return null;
  takenCursors.add(key);
  return readPage(key);
}

/** The first page has come from the server: its stored copy must not replace it. */
export function supersedeStoredHead(): void {
  takenCursors.add(HEAD);
}

/**
 * Puts the first page that the device has kept into the inbox, as old as it is.
 * Tells whether the inbox has something to show afterwards.
 */
export function restoreConversationHead(queryClient: QueryClient): boolean {
  if (queryClient.getQueryData(mainListKey)) return true;
  const index = readIndex();
  const page = index && readPage(HEAD);
  if (!page) return false;
  takenCursors.add(HEAD);
  const kept = queryClient.setQueryData<ConversationList>(
    mainListKey,
    { pages: [page], pageParams: [null] },
    { updatedAt: index.updatedAt },
  );
  if (kept?.pages[0]) lastWrittenPages.set(HEAD, kept.pages[0]);
  return true;
}

/** The conversations that the student sees first in the inbox. */
export function shownConversations(queryClient: QueryClient): string[] {
  const list = queryClient.getQueryData<ConversationList>(mainListKey);
  return list?.pages[0]?.results.map(({ id }) => id) ?? [];
}

/** Writes the pages that have changed since they were last written. */
export function flushConversationCache(queryClient: QueryClient): void {
  const list = queryClient.getQueryData<ConversationList>(mainListKey);
  if (!list) return;
  const updatedAt = Date.now();
  const cursors = list.pages.slice(0, CONVERSATION_CACHE_MAX_PAGES).map((page, index) => {
    const key = cursorKey(list.pageParams[index]);
    if (lastWrittenPages.get(key) !== page) {
      writeConversationCacheEntry(pageStorageKey(key), JSON.stringify({ updatedAt, page }));
      lastWrittenPages.set(key, page);
    }
    return key;
  });
  const index = { buster: CONVERSATION_CACHE_BUSTER, updatedAt, cursors };
  writeConversationCacheEntry(CONVERSATION_INDEX_KEY, JSON.stringify(index));
}

/** Removes the stored pages that the inbox no longer consists of. */
export function sweepConversationCache(): void {
  const index = readIndex();
  if (!index) return;
  const kept = new Set([
    CONVERSATION_INDEX_KEY,
    ...index.cursors.map((cursor) => pageStorageKey(String(cursor))),
  ]);
  for (const key of conversationCacheKeys()) {
    if (kept.has(key)) continue;
    removeConversationCacheEntry(key);
    lastWrittenPages.delete(key.slice(pageStorageKey('').length));
  }
}
