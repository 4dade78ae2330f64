import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { Logger } from '@/utils/logger';
import { useChatStore } from './chatStore';
import { type ConversationComponent, DEFAULT_COMPOSER } from './conversationComponent';
import { type Closing, closeFollowup, closeShouldRollback } from './followup';

type Edit = { previous: ConversationComponent | null; composer: ConversationComponent };

/**
 * Withdraws the request for a tutor. The composer is back at once; what stood in its place returns
 * if the server refuses.
 */
export function useCloseFollowup(onRefused: () => void) {
  const undo = ({ conversationUuid }: Closing, edit: Edit | undefined) => {
    const chat = useChatStore.getState();
    // The server has said meanwhile what belongs there: the request did reach it.
    if (chat.getConversationComponent(conversationUuid) !== edit?.composer) return;
    if (edit?.previous) chat.setConversationComponent(conversationUuid, edit.previous);
    else chat.resetConversationComponent(conversationUuid);
    onRefused();
  };

  return useInteractiveMutation({
    mutationKey: ['vyo', 'followup', 'close'],
    mutationFn: closeFollowup,
    onMutate: ({ conversationUuid }: Closing): Edit => {
      const chat = useChatStore.getState();
      const previous = chat.getConversationComponent(conversationUuid);
      const composer = { ...DEFAULT_COMPOSER };
      chat.setConversationComponent(conversationUuid, composer);
      return { previous, composer };
    },
    onSuccess: ({ status }, closing, edit) => {
      if (closeShouldRollback(status)) undo(closing, edit);
    },
    onError: (error, closing, edit) => {
      Logger.error('[followup] close failed', error);
      undo(closing, edit);
    },
  });
}
