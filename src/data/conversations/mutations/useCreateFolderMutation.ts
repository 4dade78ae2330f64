import { useQueryClient } from '@tanstack/react-query';
import { conversationKeys } from '../conversationKeys';
import type { ConversationFolder } from '../conversationRecord';
import { createFolder } from '../conversationService';
import { useConversationMutation } from './useConversationMutation';

export function useCreateFolderMutation() {
  const queryClient = useQueryClient();
  return useConversationMutation({
    request: createFolder,
    retry: false,
    onSuccess: (folder) => {
      queryClient.setQueryData<ConversationFolder[]>(conversationKeys.folders(), (folders) =>
        folders?.every(({ id }) => id !== folder.id) ? [...folders, folder] : undefined,
      );
    },
    // Also after a failure: the folder may be there although its answer was lost.
    refreshes: [conversationKeys.folders()],
  });
}
