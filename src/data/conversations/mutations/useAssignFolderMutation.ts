import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS, conversationKeys } from '../conversationKeys';
import type { ConversationFolder, ConversationRecord } from '../conversationRecord';
import { assignConversationToFolder, removeConversationFromFolder } from '../conversationService';
import { findCachedRow, reinsertRows, removeFromFolderLists } from '../lists/conversationListEdits';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { useConversationMutation } from './useConversationMutation';

type Filing = { conversationUuid: string; folder: ConversationFolder | null };

/** Puts a conversation into a folder, or, without one, takes it out of its own. */
export function useAssignFolderMutation() {
  const queryClient = useQueryClient();
  const mark = ({ conversationUuid, folder }: Filing) =>
    patchConversationInCaches(queryClient, conversationUuid, { folder });

  return useConversationMutation({
    scope: { id: 'conversation-folder' },
    request: ({ conversationUuid, folder }: Filing) =>
      folder
        ? assignConversationToFolder(conversationUuid, folder.id)
        : removeConversationFromFolder(conversationUuid),
    interrupts: CONVERSATION_RECORDS,
    edit: ({ conversationUuid, folder }) => {
      const detailKey = conversationKeys.detail(conversationUuid);
      const folderBefore =
        queryClient.getQueryData<ConversationRecord>(detailKey)?.folder ??
        findCachedRow(queryClient, conversationUuid)?.folder ??
        null;
      const removals = removeFromFolderLists(queryClient, conversationUuid, folder?.id);
      return () => {
        mark({ conversationUuid, folder: folderBefore });
        reinsertRows(queryClient, removals);
      };
    },
    mark,
    refreshes: [conversationKeys.folders(), conversationKeys.scope('inbox')],
  });
}
