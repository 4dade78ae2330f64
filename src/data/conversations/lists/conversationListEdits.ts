import type { QueryClient, QueryKey } from '@tanstack/react-query';
import {
  type ConversationListFilters,
  type ConversationScope,
  conversationKeys,
} from '../conversationKeys';
import { type ConversationRecord, conversationCategory } from '../conversationRecord';
import { promoteInCategoryLists } from './categoryLists';
import { cachedLists, editList, findRow, spliceConversationIntoPages } from './listCache';
import { type ConversationPatch, promoteInPages } from './promotion';

/** Where a row stood before it was taken out, so that it can go back. */
export type ListRemoval = {
  queryKey: QueryKey;
  pageIndex: number;
  index: number;
  row: ConversationRecord;
};

/** Takes a conversation out of every list under a key. */
export function removeFromLists(
  queryClient: QueryClient,
  queryKey: QueryKey,
  id: string,
): ListRemoval[] {
  const lists = cachedLists(queryClient, queryKey);
  const removals = lists.flatMap((list) =>
    list.pages.flatMap(({ results }, pageIndex): ListRemoval[] => {
      const index = results.findIndex((row) => row.id === id);
      const row = results[index];
      return row ? [{ queryKey: list.queryKey, pageIndex, index, row }] : [];
    }),
  );
  for (const list of lists) {
    editList(queryClient, list.queryKey, (pages) => spliceConversationIntoPages(pages, id).pages);
  }
  return removals;
}

/** Puts rows back where they stood, as far as their lists still reach; never a second time. */
export function reinsertRows(queryClient: QueryClient, removals: readonly ListRemoval[]): void {
  for (const { queryKey, pageIndex, index, row } of removals) {
    editList(queryClient, queryKey, (pages) => {
      if (findRow(pages, row.id)) return pages;
      const target = Math.min(pageIndex, pages.length - 1);
      return pages.map((page, position) => {
        if (position !== target) return page;
        const { results } = page;
        return { ...page, results: [...results.slice(0, index), row, ...results.slice(index)] };
      });
    });
  }
}

export function findCachedRow(
  queryClient: QueryClient,
  id: string,
): ConversationRecord | undefined {
  for (const queryKey of [conversationKeys.lists(), conversationKeys.scopedAll()]) {
    for (const { pages } of cachedLists(queryClient, queryKey)) {
      const row = findRow(pages, id);
      if (row) return row;
    }
  }
  return undefined;
}

/** Puts a row on top of its category's favourites or archive; false when that was never read. */
export function prependToScoped(
  queryClient: QueryClient,
  scope: ConversationScope,
  row: ConversationRecord,
): boolean {
  const queryKey = conversationKeys.scoped(scope, { category: conversationCategory(row) });
  return editList(queryClient, queryKey, ([head, ...olderPages]) => {
    const others = head?.results.filter(({ id }) => id !== row.id) ?? [];
    return [{ nextCursor: null, ...head, results: [row, ...others] }, ...olderPages];
  });
}

export function removeFromFolderLists(
  queryClient: QueryClient,
  id: string,
  keptFolderId?: ConversationListFilters['folderId'],
): ListRemoval[] {
  return cachedLists(queryClient, conversationKeys.scope('inbox')).flatMap(({ queryKey }) => {
    const { folderId } = queryKey[3] as ConversationListFilters;
    const isLeft = folderId !== undefined && folderId !== keptFolderId;
    return isLeft ? removeFromLists(queryClient, queryKey, id) : [];
  });
}

/** Takes a conversation out of all lists that show none that are archived. */
export function removeArchivedRow(queryClient: QueryClient, id: string): ListRemoval[] {
  const shown = [
    conversationKeys.lists(),
    conversationKeys.scope('inbox'),
    conversationKeys.scope('favourites'),
  ];
  return shown.flatMap((queryKey) => removeFromLists(queryClient, queryKey, id));
}

export type Promotion =
  { status: 'promoted' | 'already-at-front'; queriesUpdated: number } | { status: 'not-found' };

/** Moves a conversation with new activity to the top of the inbox. */
export function promoteConversationInList(
  queryClient: QueryClient,
  id: string,
  patch: ConversationPatch,
): Promotion {
  let knownRow: ConversationRecord | undefined;
  let queriesUpdated = 0;
  let hasMoved = false;
  for (const { queryKey, pages } of cachedLists(queryClient, conversationKeys.lists())) {
    const row = findRow(pages, id);
    if (!row) continue;
    knownRow ??= row;
    const promotion = promoteInPages(pages, row, patch);
    hasMoved ||= promotion.hasMoved;
    if (editList(queryClient, queryKey, () => promotion.pages)) queriesUpdated += 1;
  }
  promoteInCategoryLists(queryClient, id, patch, knownRow);
  if (!knownRow) return { status: 'not-found' };
  return { status: hasMoved ? 'promoted' : 'already-at-front', queriesUpdated };
}
