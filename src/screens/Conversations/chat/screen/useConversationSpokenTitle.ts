import { useCachedValue } from '@/api/useCachedValue';
import { conversationQuery } from '@/data/conversations/conversationQuery';
import { findConversationInListCache } from '@/data/conversations/lists/upsertConversationInList';
import { useTranslation } from '@/localization';

/** What a screen reader calls the open conversation, whose title is not drawn. */
export function useConversationSpokenTitle(conversationUuid: string | null): string {
  const { t } = useTranslation();
  const title = useCachedValue('conversations', (queryClient) => {
    if (!conversationUuid) return '';
    const record =
      queryClient.getQueryData(conversationQuery(conversationUuid).queryKey) ??
      findConversationInListCache(queryClient, conversationUuid);
    return record?.title.trim() ?? '';
  });
  return title || t('v3.a11y.conversation');
}
