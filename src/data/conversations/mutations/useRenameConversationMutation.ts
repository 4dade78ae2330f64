import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS } from '../conversationKeys';
import { renameConversation } from '../conversationService';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { useConversationMutation } from './useConversationMutation';

type Naming = { conversationUuid: string; title: string; emoji: string };

/** The new name shows when the server has accepted it. */
export function useRenameConversationMutation() {
  const queryClient = useQueryClient();
  return useConversationMutation({
    scope: { id: 'conversation-name' },
    request: ({ conversationUuid, title, emoji }: Naming) =>
      renameConversation(conversationUuid, { title, emoji }),
    interrupts: CONVERSATION_RECORDS,
    onSuccess: ({ title, emoji, modified_at }, { conversationUuid }) =>
      patchConversationInCaches(queryClient, conversationUuid, { title, emoji, modified_at }),
  });
}
