import { useQueryClient } from '@tanstack/react-query';
import { conversationKeys } from '../conversationKeys';
import type { ConversationRecord } from '../conversationRecord';
import { setConversationArchived } from '../conversationService';
import {
  findCachedRow,
  reinsertRows,
  removeArchivedRow,
  removeFromLists,
} from '../lists/conversationListEdits';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { revalidateConversationHead } from '../lists/headRevalidation';
import { clearArchived, noteArchived } from '../lists/recentlyArchived';
import { ARCHIVE_SCOPE } from './useArchiveConversationMutation';
import { useConversationMutation } from './useConversationMutation';

const ARCHIVED = conversationKeys.scope('archived');

export function useRestoreConversationMutation() {
  const queryClient = useQueryClient();
  const patch = (conversationUuid: string, archived_at: string | null) =>
    patchConversationInCaches(queryClient, conversationUuid, { archived_at });

  return useConversationMutation({
    scope: ARCHIVE_SCOPE,
    request: (conversationUuid: string) => setConversationArchived(conversationUuid, false),
    interrupts: [ARCHIVED],
    edit: (conversationUuid) => {
      const detailKey = conversationKeys.detail(conversationUuid);
      const archivedAt =
        queryClient.getQueryData<ConversationRecord>(detailKey)?.archived_at ??
        findCachedRow(queryClient, conversationUuid)?.archived_at ??
        null;
      reinsertRows(queryClient, clearArchived(conversationUuid));
      const removals = removeFromLists(queryClient, ARCHIVED, conversationUuid);
      return () => {
        noteArchived(conversationUuid, removeArchivedRow(queryClient, conversationUuid));
        reinsertRows(queryClient, removals);
        patch(conversationUuid, archivedAt);
      };
    },
    mark: (conversationUuid) => patch(conversationUuid, null),
    onSuccess: () => void revalidateConversationHead(queryClient, { force: true }),
    refreshes: [conversationKeys.scopedAll()],
  });
}
