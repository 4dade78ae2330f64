import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS, conversationKeys } from '../conversationKeys';
import { setConversationArchived } from '../conversationService';
import {
  findCachedRow,
  prependToScoped,
  reinsertRows,
  removeArchivedRow,
  removeFromLists,
} from '../lists/conversationListEdits';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { clearArchived, noteArchived } from '../lists/recentlyArchived';
import { useConversationMutation } from './useConversationMutation';

const ARCHIVED = conversationKeys.scope('archived');

/** An archive and its restore must reach the server in the order in which they were asked for. */
export const ARCHIVE_SCOPE = { id: 'conversation-archive' };

export function useArchiveConversationMutation() {
  const queryClient = useQueryClient();
  const patch = (conversationUuid: string, archived_at: string | null) =>
    patchConversationInCaches(queryClient, conversationUuid, { archived_at });

  return useConversationMutation({
    scope: ARCHIVE_SCOPE,
    request: (conversationUuid: string) => setConversationArchived(conversationUuid, true),
    interrupts: CONVERSATION_RECORDS,
    edit: (conversationUuid) => {
      const row = findCachedRow(queryClient, conversationUuid);
      const removals = removeArchivedRow(queryClient, conversationUuid);
      noteArchived(conversationUuid, removals);
      const isAdded = row && prependToScoped(queryClient, 'archived', row);
      return () => {
        clearArchived(conversationUuid);
        patch(conversationUuid, row?.archived_at ?? null);
        reinsertRows(queryClient, removals);
        if (isAdded) removeFromLists(queryClient, ARCHIVED, conversationUuid);
      };
    },
    mark: (conversationUuid) => patch(conversationUuid, new Date().toISOString()),
    refreshes: [ARCHIVED],
  });
}
