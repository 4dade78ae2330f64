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
  const mark = (conversationUuid: string, is_favourite: boolean) =>
    patchConversationInCaches(queryClient, conversationUuid, { is_favourite });
  const removeRows = (conversationUuid: string) =>
    removeFromLists(queryClient, FAVOURITES, conversationUuid);

  return useConversationMutation({
    scope: { id: 'conversation-favourite' },
    request: ({ conversationUuid, favourite }: Marking) =>
      setConversationFavourite(conversationUuid, favourite),
    interrupts: CONVERSATION_RECORDS,
    edit: ({ conversationUuid, favourite }) => {
      const row = findCachedRow(queryClient, conversationUuid);
      const wasFavourite = row?.is_favourite ?? !favourite;
      mark(conversationUuid, favourite);
      if (favourite) {
        const isAdded =
          row && prependToScoped(queryClient, 'favourites', { ...row, is_favourite: true });
        return () => {
          mark(conversationUuid, wasFavourite);
          if (isAdded) removeRows(conversationUuid);
        };
      }
      const removals = removeRows(conversationUuid);
      return () => {
        mark(conversationUuid, wasFavourite);
        reinsertRows(queryClient, removals);
      };
    },
    refreshes: [FAVOURITES],
  });
}
