import type { InfiniteData, QueryClient, QueryKey } from '@tanstack/react-query';
import { filterChanged, mapChanged } from '@/utils/mapChanged';
import type { ConversationPage, ConversationRecord } from '../conversationRecord';

/** A list of conversations as the cache holds it; the first page is the newest. */
export type ConversationList = InfiniteData<ConversationPage, string | null>;

type Pages = ConversationPage[];

/** The lists under a key that have been read, in the cache's order. */
export function cachedLists(
  queryClient: QueryClient,
  queryKey: QueryKey,
): { queryKey: QueryKey; pages: Pages }[] {
  return queryClient
    .getQueriesData<ConversationList>({ queryKey })
    .flatMap(([key, list]) => (list?.pages.length ? { queryKey: key, pages: list.pages } : []));
}

/**
 * Edits a list that has been read; creates none. An edit that changes nothing gives back the same
 * pages: the list then keeps its age, its screens stay still and nothing is written to the device.
 */
export function editList(
  queryClient: QueryClient,
  queryKey: QueryKey,
  edit: (pages: Pages) => Pages,
): boolean {
  const list = queryClient.getQueryData<ConversationList>(queryKey);
  if (!list?.pages.length) return false;
  const pages = edit(list.pages);
  if (pages === list.pages) return false;
  queryClient.setQueryData<ConversationList>(queryKey, { ...list, pages });
  return true;
}

/** Edits every list under a key that has been read. */
export function editLists(
  queryClient: QueryClient,
  queryKey: QueryKey,
  edit: (pages: Pages) => Pages,
): void {
  for (const list of cachedLists(queryClient, queryKey)) {
    editList(queryClient, list.queryKey, edit);
  }
}

export function findRow(pages: Pages, id: string): ConversationRecord | undefined {
  for (const { results } of pages) {
    const row = results.find((result) => result.id === id);
    if (row) return row;
  }
  return undefined;
}

export function findRowInLists(
  queryClient: QueryClient,
  queryKey: QueryKey,
  id: string,
): ConversationRecord | undefined {
  for (const { pages } of cachedLists(queryClient, queryKey)) {
    const row = findRow(pages, id);
    if (row) return row;
  }
  return undefined;
}

export function mapRows(pages: Pages, change: (row: ConversationRecord) => ConversationRecord) {
  return mapChanged(pages, (page) => {
    const results = mapChanged(page.results, change);
    return results === page.results ? page : { ...page, results };
  });
}

/** Takes a row out of every page and, when one is given, puts it on top. */
export function spliceConversationIntoPages(
  pages: Pages,
  id: string,
  row?: ConversationRecord,
): Pages {
  return mapChanged(pages, (page, index) => {
    const others = filterChanged(page.results, (result) => result.id !== id);
    if (row && index === 0) return { ...page, results: [row, ...others] };
    return others === page.results ? page : { ...page, results: others };
  });
}
