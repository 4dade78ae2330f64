import { useQueryClient } from '@tanstack/react-query';
import { renameConversation } from '../conversationService';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { useConversationMutation } from './useConversationMutation';

type Naming = { conversationUuid: string; title: string; emoji: string };

/** The new name shows when the server has accepted it. */
export function useRenameConversationMutation() {
  const queryClient = useQueryClient();
  return useConversationMutation({
    request: ({ conversationUuid, title, emoji }: Naming) =>
      renameConversation(conversationUuid, { title, emoji }),
    onSuccess: ({ title, emoji, modified_at }, { conversationUuid }) =>
      patchConversationInCaches(queryClient, conversationUuid, { title, emoji, modified_at }),
  });
}
