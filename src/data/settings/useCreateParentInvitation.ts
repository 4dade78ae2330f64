import { useQueryClient } from '@tanstack/react-query';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import {
  createParentInvitation,
  type ParentEntry,
  parentsKeys,
  upsertByKey,
} from './parentsService';

/** Invites a parent whose phone has been verified; the list shows them at once. */
export function useCreateParentInvitation() {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey: parentsKeys.create,
    mutationFn: createParentInvitation,
    onSuccess: ({ parent }) => {
      if (parent) {
        queryClient.setQueryData<ParentEntry[]>(parentsKeys.list(), (list) =>
          upsertByKey(list, parent),
        );
      }
      void queryClient.invalidateQueries({ queryKey: parentsKeys.all });
    },
  });
}
