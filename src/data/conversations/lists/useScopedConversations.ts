import {
  hashKey,
  infiniteQueryOptions,
  type QueryClient,
  type QueryKey,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import {
  type ConversationListFilters,
  type ConversationScope,
  conversationKeys,
} from '../conversationKeys';
import { CONVERSATION_PAGE_SIZE, fetchConversations } from '../conversationService';
import {
  preserveFailedConversationsInPage,
  preservePromotedConversationsInPage,
} from './freshPage';
import { joinOlder, knownPage } from './joinOlder';
import type { ConversationList } from './listCache';
import { dropRecentlyArchived } from './recentlyArchived';
import { nextConversationCursor } from './useConversations';

const MINUTE_MS = 60_000;

/** Whether the student has narrowed a list down, be it by a folder. */
export function isFiltered({ tags = [], agent, datePreset, folderId }: ConversationListFilters) {
  return tags.length > 0 || Boolean(agent || datePreset) || folderId !== undefined;
}

/** Whether a list is one of the inbox's tabs, with all that it has. */
export const isUnfilteredInboxTab = (scope: ConversationScope, filters: ConversationListFilters) =>
  scope === 'inbox' && Boolean(filters.category) && !filters.q && !isFiltered(filters);

async function readPage(
  queryClient: QueryClient,
  scope: ConversationScope,
  filters: ConversationListFilters,
  cursor: string | null,
) {
  const readKnown = () =>
    queryClient.getQueryData<ConversationList>(conversationKeys.scoped(scope, filters));
  // Reading a list again means its first page, however far the student has scrolled.
  const older = cursor === null ? undefined : knownPage(readKnown(), cursor);
  if (older) return older;
  const page = await fetchConversations(CONVERSATION_PAGE_SIZE, cursor, { scope, ...filters });
  if (cursor !== null) return page;
  const head = joinOlder(page, readKnown());
  if (!isUnfilteredInboxTab(scope, filters)) return head;
  const { category } = filters;
  const withFailed = preserveFailedConversationsInPage(queryClient, head, category);
  return dropRecentlyArchived(
    preservePromotedConversationsInPage(queryClient, withFailed, category),
  );
}

/** Lets the next read of a list begin it anew: its older pages are read as the student reaches them. */
export function forgetOlderPages(queryClient: QueryClient, queryKey: QueryKey): void {
  queryClient.setQueryData<ConversationList>(
    queryKey,
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
  );
}

/** The key of a list, whatever is searched for in it. */
const listHash = ([root, kind, scope, filters]: QueryKey) =>
  hashKey([root, kind, scope, { ...(filters as ConversationListFilters), q: '' }]);

const sameList = (
  previousKey: QueryKey,
  scope: ConversationScope,
  filters: ConversationListFilters,
) => listHash(previousKey) === listHash(conversationKeys.scoped(scope, filters));

export function scopedConversationsOptions(
  queryClient: QueryClient,
  scope: ConversationScope,
  filters: ConversationListFilters = {},
) {
  return infiniteQueryOptions({
    queryKey: conversationKeys.scoped(scope, filters),
    queryFn: ({ pageParam }) => readPage(queryClient, scope, filters, pageParam),
    initialPageParam: null as string | null,
    getNextPageParam: nextConversationCursor,
    ...RETRY_CONFIG,
    staleTime: 0,
    gcTime: filters.q || isFiltered(filters) ? MINUTE_MS : 30 * MINUTE_MS,
  });
}

/** The inbox, the favourites or the archive, narrowed down by what is searched for and filtered. */
export function useScopedConversations(
  scope: ConversationScope,
  filters: ConversationListFilters = {},
  { enabled = true } = {},
) {
  const queryClient = useQueryClient();
  const hasSession = useIsSignedIn();
  const query = scopedConversationsOptions(queryClient, scope, filters);
  return useInfiniteQuery({
    ...query,
    refetchOnMount: true,
    refetchOnWindowFocus: false,
    enabled: enabled && hasSession,
    // While the student types on, the results of the last search stay.
    placeholderData: (previous, previousQuery) =>
      previousQuery && sameList(previousQuery.queryKey, scope, filters) ? previous : undefined,
  });
}
