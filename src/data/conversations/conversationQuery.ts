import { queryOptions, skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { QUERY_CONFIG, RETRY_CONFIG_404_AWARE } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { conversationKeys } from './conversationKeys';
import { fetchConversation } from './conversationService';
import { findConversationInListCache } from './lists/upsertConversationInList';

/** One conversation's record; none while there is no conversation to ask for. */
export const conversationQuery = (conversationUuid: string | null | undefined) =>
  queryOptions({
    queryKey: conversationKeys.detail(conversationUuid ?? ''),
    queryFn: conversationUuid ? () => fetchConversation(conversationUuid) : skipToken,
    ...QUERY_CONFIG.CONVERSATIONS,
    ...RETRY_CONFIG_404_AWARE,
    ...kept,
  });

/** A conversation's record, shown as the inbox has it until the server answers. */
export function useConversation(conversationUuid: string | null | undefined) {
  const queryClient = useQueryClient();
  return useQuery({
    ...conversationQuery(conversationUuid),
    placeholderData: () =>
      conversationUuid ? findConversationInListCache(queryClient, conversationUuid) : undefined,
  });
}
