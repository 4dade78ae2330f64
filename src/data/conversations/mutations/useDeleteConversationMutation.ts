import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS, conversationKeys } from '../conversationKeys';
import { deleteConversation } from '../conversationService';
import { markDeleted, unmarkDeleted } from '../deletedConversations';
import { reinsertRows, removeFromLists } from '../lists/conversationListEdits';
import { forgetQuestionUnderWay } from '../questionsUnderWay';
import { useConversationMutation } from './useConversationMutation';

/** Tells others that watch for it that a conversation was deleted; its variable is the uuid. */
export const DELETE_CONVERSATION_MUTATION_KEY = ['conversations', 'delete'] as const;

const ALL_LISTS = [conversationKeys.lists(), conversationKeys.scopedAll()];

export function useDeleteConversationMutation() {
  const queryClient = useQueryClient();
  const removeRows = (conversationUuid: string) =>
    ALL_LISTS.flatMap((queryKey) => removeFromLists(queryClient, queryKey, conversationUuid));

  return useConversationMutation({
    mutationKey: DELETE_CONVERSATION_MUTATION_KEY,
    request: deleteConversation,
    interrupts: CONVERSATION_RECORDS,
    edit: (conversationUuid) => {
      markDeleted(conversationUuid);
      forgetQuestionUnderWay(conversationUuid);
      const removals = removeRows(conversationUuid);
      return () => {
        unmarkDeleted(conversationUuid);
        reinsertRows(queryClient, removals);
      };
    },
    onSuccess: (_, conversationUuid) => {
      // What was still being done in the conversation may have put it on top of the inbox again.
      removeRows(conversationUuid);
      queryClient.removeQueries({ queryKey: conversationKeys.detail(conversationUuid) });
    },
  });
}
