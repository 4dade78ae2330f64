import type { QueryClient } from '@tanstack/react-query';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { conversationKeys } from '../conversationKeys';
import {
  type ConversationCategory,
  type ConversationPage,
  type ConversationRecord,
  conversationCategory,
} from '../conversationRecord';
import { editList, findRow, spliceConversationIntoPages } from './listCache';
import { type ConversationPatch, promoteInPages, withPatch } from './promotion';

const CATEGORIES: readonly ConversationCategory[] = ['qa', 'other'];
const REFRESH_INTERVAL_MS = 3000;

/** The list behind one of the inbox's two tabs. */
export const inboxCategoryKey = (category: ConversationCategory) =>
  conversationKeys.scoped('inbox', { category });

function removeFrom(queryClient: QueryClient, category: ConversationCategory, id: string) {
  editList(queryClient, inboxCategoryKey(category), (pages) =>
    spliceConversationIntoPages(pages, id),
  );
}

const otherThan = (category: ConversationCategory) => (category === 'qa' ? 'other' : 'qa');

/** `prepare` may complete the row from what the list already knows of it. */
export function upsertInCategoryLists(
  queryClient: QueryClient,
  row: ConversationRecord,
  prepare: (pages: ConversationPage[]) => ConversationRecord = () => row,
): void {
  const category = conversationCategory(row);
  editList(queryClient, inboxCategoryKey(category), (pages) =>
    spliceConversationIntoPages(pages, row.id, prepare(pages)),
  );
  removeFrom(queryClient, otherThan(category), row.id);
}

export function findInCategoryLists(
  queryClient: QueryClient,
  id: string,
): ConversationRecord | undefined {
  for (const category of CATEGORIES) {
    const list = queryClient.getQueryData<{ pages: ConversationPage[] }>(
      inboxCategoryKey(category),
    );
    const row = list && findRow(list.pages, id);
    if (row) return row;
  }
  return undefined;
}

export function promoteInCategoryLists(
  queryClient: QueryClient,
  id: string,
  patch: ConversationPatch,
  fallbackRow?: ConversationRecord,
): void {
  const row = findInCategoryLists(queryClient, id) ?? fallbackRow;
  if (!row) return;
  const category = conversationCategory(withPatch(row, patch));
  removeFrom(queryClient, otherThan(category), id);
  editList(queryClient, inboxCategoryKey(category), (pages) => promoteInPages(pages, row, patch));
}

export function removeFromCategoryLists(queryClient: QueryClient, id: string): void {
  for (const category of CATEGORIES) removeFrom(queryClient, category, id);
}

let lastRefreshAt = 0;

/** Reads the tabs' lists again, where they are shown now, else when they are shown next. */
export function refreshCategoryLists(queryClient: QueryClient): void {
  const now = Date.now();
  if (now - lastRefreshAt < REFRESH_INTERVAL_MS) return;
  lastRefreshAt = now;
  for (const category of CATEGORIES) {
    void queryClient.invalidateQueries({ queryKey: inboxCategoryKey(category), exact: true });
  }
}

onSessionEnd('refresh of the inbox tabs', () => {
  lastRefreshAt = 0;
});
