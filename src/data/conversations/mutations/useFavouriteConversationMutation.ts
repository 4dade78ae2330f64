import { useQueryClient } from '@tanstack/react-query';
import { CONVERSATION_RECORDS, conversationKeys } from '../conversationKeys';
import { setConversationFavourite } from '../conversationService';
import {
  findCachedRow,
  prependToScoped,
  reinsertRows,
  removeFromLists,
} from '../lists/conversationListEdits';
import { patchConversationInCaches } from '../lists/conversationPatches';
import { useConversationMutation } from './useConversationMutation';

const FAVOURITES = conversationKeys.scope('favourites');

type Marking = { conversationUuid: string; favourite: boolean };

export function useFavouriteConversationMutation() {
  const queryClient = useQueryClient();
  const mark = ({ conversationUuid, favourite }: Marking) =>
    patchConversationInCaches(queryClient, conversationUuid, { is_favourite: favourite });
  const removeRows = (conversationUuid: string) =>
    removeFromLists(queryClient, FAVOURITES, conversationUuid);

  return useConversationMutation({
    scope: { id: 'conversation-favourite' },
    request: ({ conversationUuid, favourite }: Marking) =>
      setConversationFavourite(conversationUuid, favourite),
    interrupts: CONVERSATION_RECORDS,
    edit: ({ conversationUuid, favourite }) => {
      const row = findCachedRow(queryClient, conversationUuid);
      const before = { conversationUuid, favourite: row?.is_favourite ?? !favourite };
      if (favourite) {
        const isAdded = row && prependToScoped(queryClient, 'favourites', row);
        return () => {
          mark(before);
          if (isAdded) removeRows(conversationUuid);
        };
      }
      const removals = removeRows(conversationUuid);
      return () => {
        mark(before);
        reinsertRows(queryClient, removals);
      };
    },
    mark,
    refreshes: [FAVOURITES],
  });
}
