import { useMemo, useReducer } from 'react';
import { generateConversationUuid } from '@/data/conversations/conversationService';

/** The conversation that stands beside the list. */
export type InboxSelection = {
  id: string;
  /** The server doesn't know it yet. */
  isNew: boolean;
  /** The student has asked for it and wants to write. */
  focusComposer: boolean;
};

type SelectionAction = {
  type: 'select' | 'newChat' | 'created' | 'clear' | 'clearIfSelected';
  id: string;
};

const listed = (id: string): InboxSelection => ({ id, isNew: false, focusComposer: false });

const createNewChatSelection = (): InboxSelection => ({
  id: generateConversationUuid(),
  isNew: true,
  focusComposer: false,
});

export function selectionReducer(
  current: InboxSelection,
  { type, id }: SelectionAction,
): InboxSelection {
  const isSelected = current.id === id;
  switch (type) {
    case 'select':
      return isSelected && !current.isNew ? current : listed(id);
    case 'newChat':
      return { id, isNew: true, focusComposer: true };
    case 'created':
      // The new chat that the server has now may no longer be the one that is shown.
      return isSelected && current.isNew ? listed(id) : current;
    case 'clear':
      return { id, isNew: true, focusComposer: false };
    case 'clearIfSelected':
      return isSelected ? createNewChatSelection() : current;
  }
}

/** Which conversation stands beside the list; where there is none, a new one waits to be begun. */
export function useInboxSelection() {
  const [selection, dispatch] = useReducer(selectionReducer, undefined, createNewChatSelection);
  const actions = useMemo(
    () => ({
      select: (id: string) => dispatch({ type: 'select', id }),
      newChat: () => dispatch({ type: 'newChat', id: generateConversationUuid() }),
      created: (id: string) => dispatch({ type: 'created', id }),
      clear: () => dispatch({ type: 'clear', id: generateConversationUuid() }),
      clearIfSelected: (id: string) => dispatch({ type: 'clearIfSelected', id }),
    }),
    [],
  );
  return { selection, ...actions };
}
