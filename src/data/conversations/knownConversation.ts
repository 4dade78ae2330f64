import type { QueryClient } from '@tanstack/react-query';
import { conversationQuery } from './conversationQuery';
import type { ConversationRecord } from './conversationRecord';
import { findCachedRow } from './lists/conversationListEdits';

/** What the cache says of a conversation: its own record, completed by its row in a list. */
export function knownConversation(
  queryClient: QueryClient,
  id: string,
): Partial<ConversationRecord> {
  const record = queryClient.getQueryData(conversationQuery(id).queryKey);
  return { ...findCachedRow(queryClient, id), ...record };
}
