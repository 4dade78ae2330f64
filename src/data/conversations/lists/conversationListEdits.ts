import type { QueryClient, QueryKey } from '@tanstack/react-query';
import {
  type ConversationListFilters,
  type ConversationScope,
  conversationKeys,
} from '../conversationKeys';
import { type ConversationRecord, conversationCategory } from '../conversationRecord';
import { promoteInCategoryLists } from './categoryLists';
import {
  cachedLists,
  editList,
  editLists,
  findRow,
  findRowInLists,
  spliceConversationIntoPages,
} from './listCache';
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
  const removals = cachedLists(queryClient, queryKey).flatMap((list) =>
    list.pages.flatMap(({ results }, pageIndex): ListRemoval[] => {
      const index = results.findIndex((row) => row.id === id);
      const row = results[index];
      return row ? [{ queryKey: list.queryKey, pageIndex, index, row }] : [];
    }),
  );
  editLists(queryClient, queryKey, (pages) => spliceConversationIntoPages(pages, id));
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

const ALL_LISTS = [conversationKeys.lists(), conversationKeys.scopedAll()];

/** Takes a conversation that is gone out of every list. */
export const removeFromAllLists = (queryClient: QueryClient, id: string): ListRemoval[] =>
  ALL_LISTS.flatMap((queryKey) => removeFromLists(queryClient, queryKey, id));

export function findCachedRow(
  queryClient: QueryClient,
  id: string,
): ConversationRecord | undefined {
  return (
    findRowInLists(queryClient, conversationKeys.lists(), id) ??
    findRowInLists(queryClient, conversationKeys.scopedAll(), id)
  );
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

/** Moves a conversation with new activity to the top of the inbox; false when it isn't listed. */
export function promoteConversationInList(
  queryClient: QueryClient,
  id: string,
  patch: ConversationPatch,
): boolean {
  const knownRow = findRowInLists(queryClient, conversationKeys.lists(), id);
  editLists(queryClient, conversationKeys.lists(), (pages) => {
    const row = findRow(pages, id);
    return row ? promoteInPages(pages, row, patch) : pages;
  });
  promoteInCategoryLists(queryClient, id, patch, knownRow);
  return knownRow !== undefined;
}
