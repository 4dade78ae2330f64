import { hashKey, useQueryClient } from '@tanstack/react-query';
import { createContext, type PropsWithChildren, use, useEffect } from 'react';
import { DELETE_CONVERSATION_MUTATION_KEY } from '@/data/conversations/mutations/useDeleteConversationMutation';
import { useInboxSelection } from './useInboxSelection';

const InboxSelectionContext = createContext<ReturnType<typeof useInboxSelection> | null>(null);

export function useInboxSelectionContext() {
  const selection = use(InboxSelectionContext);
  if (!selection) {
    throw new Error('useInboxSelectionContext must be used within an InboxSelectionProvider');
  }
  return selection;
}

/** Wherever in the app the deletion was asked for. */
function useClearSelectionOnDelete(clearIfSelected: (id: string) => void): void {
  const queryClient = useQueryClient();
  useEffect(() => {
    const deletion = hashKey(DELETE_CONVERSATION_MUTATION_KEY);
    return queryClient.getMutationCache().subscribe((event) => {
      if (event.type !== 'updated' || event.action.type !== 'success') return;
      const { mutationKey } = event.mutation.options;
      const { variables } = event.mutation.state;
      const isDeletion = mutationKey !== undefined && hashKey(mutationKey) === deletion;
      if (isDeletion && typeof variables === 'string') clearIfSelected(variables);
    });
  }, [queryClient, clearIfSelected]);
}

/** The list and the conversation beside it share which one that is. */
export function InboxSelectionProvider({ children }: PropsWithChildren) {
  const selection = useInboxSelection();
  useClearSelectionOnDelete(selection.clearIfSelected);
  return <InboxSelectionContext value={selection}>{children}</InboxSelectionContext>;
}
