import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS, conversationKeys } from '../conversationKeys';
import { deleteConversation } from '../conversationService';
import { markDeleted, unmarkDeleted } from '../deletedConversations';
import { reinsertRows, removeFromAllLists } from '../lists/conversationListEdits';
import { forgetQuestionUnderWay } from '../questionsUnderWay';
import { useConversationMutation } from './useConversationMutation';

/** Tells others that watch for it that a conversation was deleted; its variable is the uuid. */
export const DELETE_CONVERSATION_MUTATION_KEY = ['conversations', 'delete'] as const;

export function useDeleteConversationMutation() {
  const queryClient = useQueryClient();

  return useConversationMutation({
    mutationKey: DELETE_CONVERSATION_MUTATION_KEY,
    request: deleteConversation,
    interrupts: CONVERSATION_RECORDS,
    edit: (conversationUuid) => {
      markDeleted(conversationUuid);
      forgetQuestionUnderWay(conversationUuid);
      const removals = removeFromAllLists(queryClient, conversationUuid);
      return () => {
        unmarkDeleted(conversationUuid);
        reinsertRows(queryClient, removals);
      };
    },
    onSuccess: (_, conversationUuid) => {
      // What was still being done in the conversation may have put it on top of the inbox again.
      removeFromAllLists(queryClient, conversationUuid);
      queryClient.removeQueries({ queryKey: conversationKeys.detail(conversationUuid) });
    },
  });
}
