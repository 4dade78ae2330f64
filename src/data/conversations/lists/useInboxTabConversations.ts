import { useMemo, useState } from 'react';
import type { ConversationListFilters } from '../conversationKeys';
import { type ConversationCategory, conversationCategory } from '../conversationRecord';
import type { ConversationList } from './listCache';
import { useConversations } from './useConversations';
import { isFiltered, useScopedConversations } from './useScopedConversations';

/**
 * What the main list has of a category. None when that is nothing yet, but further pages of the main
 * list may hold some.
 */
function seedFrom(
  list: ConversationList | undefined,
  category: ConversationCategory,
): ConversationList | undefined {
  if (!list) return undefined;
  const results = list.pages
    .flatMap((page) => page.results)
    .filter((row) => conversationCategory(row) === category);
  const isComplete = !list.pages.at(-1)?.nextCursor;
  if (results.length === 0 && !isComplete) return undefined;
  return { pages: [{ results, nextCursor: null }], pageParams: [null] };
}

/** One tab of the inbox. Until its own list has been read, it shows what the main list knows. */
export function useInboxTabConversations(
  category: ConversationCategory,
  filters: Omit<ConversationListFilters, 'category'> = {},
  options?: { enabled?: boolean },
) {
  const mainList = useConversations();
  const own = useScopedConversations('inbox', { ...filters, category }, options);

  // A search begins with the rows of its tab, but not with those of another.
  const [seedCategory, setSeedCategory] = useState(category);
  if (!filters.q && seedCategory !== category) setSeedCategory(category);
  const isSearchBeginning = seedCategory === category && own.isPending && !own.isPaused;
  const isSeedable = !isFiltered(filters) && (!filters.q || isSearchBeginning);

  const needsSeed = isSeedable && !own.data;
  const known = needsSeed ? mainList.data : undefined;
  const seed = useMemo(() => seedFrom(known, category), [known, category]);

  return {
    data: own.data ?? seed,
    isSeed: seed !== undefined,
    isPending: own.isPending && !seed,
    isPaused: own.isPaused,
    isError: own.isError,
    isPlaceholderData: own.isPlaceholderData,
    isFetchingNextPage: own.isFetchingNextPage,
    hasNextPage: own.hasNextPage,
    fetchNextPage: own.fetchNextPage,
    refetch: own.refetch,
  };
}
