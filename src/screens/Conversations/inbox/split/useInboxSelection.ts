import { hashKey, useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import { generateConversationUuid } from '@/data/conversations/conversationService';
import { DELETE_CONVERSATION_MUTATION_KEY } from '@/data/conversations/mutations/useDeleteConversationMutation';

/** The conversation that stands beside the list. */
export type InboxSelection = {
  id: string;
  /** The server doesn't know it yet. */
  isNew: boolean;
  /** The student has asked for it and wants to write. */
  focusComposer: boolean;
};

const listed = (id: string): InboxSelection => ({ id, isNew: false, focusComposer: false });

const newChat = (focusComposer = false): InboxSelection => ({
  id: generateConversationUuid(),
  isNew: true,
  focusComposer,
});

/** Tells of each conversation that is deleted, wherever in the app that was asked for. */
function useClearSelectionOnDelete(onDeleted: (id: string) => void): void {
  const queryClient = useQueryClient();
  useEffect(() => {
    const deletion = hashKey(DELETE_CONVERSATION_MUTATION_KEY);
    return queryClient.getMutationCache().subscribe((event) => {
      if (event.type !== 'updated' || event.action.type !== 'success') return;
      const { mutationKey } = event.mutation.options;
      const { variables } = event.mutation.state;
      const isDeletion = mutationKey !== undefined && hashKey(mutationKey) === deletion;
      if (isDeletion && typeof variables === 'string') onDeleted(variables);
    });
  }, [queryClient, onDeleted]);
}

/** Which conversation stands beside the list; where there is none, a new one waits to be begun. */
export function useInboxSelection() {
  const [selection, setSelection] = useState(() => newChat());
  const actions = useMemo(
    () => ({
      select: (id: string) =>
        setSelection((current) => (current.id === id && !current.isNew ? current : listed(id))),
      newChat: () => setSelection(newChat(true)),
      /** The server has the new chat now. It may no longer be the one that is shown. */
      created: (id: string) =>
        setSelection((current) => (current.id === id && current.isNew ? listed(id) : current)),
      clear: () => setSelection(newChat()),
      clearIfSelected: (id: string) =>
        setSelection((current) => (current.id === id ? newChat() : current)),
    }),
    [],
  );
  useClearSelectionOnDelete(actions.clearIfSelected);
  return { selection, ...actions };
}
