import {
  hashKey,
  infiniteQueryOptions,
  type QueryClient,
  type QueryKey,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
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
import { dropRecentlyArchived } from './recentlyArchived';
import { nextConversationCursor } from './useConversations';

const MINUTE_MS = 60_000;

/** Whether the student has narrowed a list down, be it by a folder. */
export function isFiltered({ tags = [], agent, datePreset, folderId }: ConversationListFilters) {
  return tags.length > 0 || Boolean(agent || datePreset) || folderId !== undefined;
}

async function readPage(
  queryClient: QueryClient,
  scope: ConversationScope,
  filters: ConversationListFilters,
  cursor: string | null,
) {
  const page = await fetchConversations(CONVERSATION_PAGE_SIZE, cursor, { scope, ...filters });
  const { category, q } = filters;
  const isHeadOfTab = cursor === null && scope === 'inbox' && category && !q;
  if (!isHeadOfTab || isFiltered(filters)) return page;
  const withFailed = preserveFailedConversationsInPage(queryClient, page, category);
  return dropRecentlyArchived(
    preservePromotedConversationsInPage(queryClient, withFailed, category),
  );
}

/** The key of a list, whatever is searched for in it. */
const listHash = ([root, kind, scope, filters]: QueryKey) =>
  hashKey([root, kind, scope, { ...(filters as ConversationListFilters), q: '' }]);

export function scopedConversationsQuery(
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
  const hasSession = useAuthStore(({ token }) => Boolean(token));
  const query = scopedConversationsQuery(queryClient, scope, filters);
  return useInfiniteQuery({
    ...query,
    refetchOnMount: true,
    refetchOnWindowFocus: false,
    enabled: enabled && hasSession,
    // While the student types on, the results of the last search stay.
    placeholderData: (previous, previousQuery) =>
      previousQuery && listHash(previousQuery.queryKey) === listHash(query.queryKey)
        ? previous
        : undefined,
  });
}
