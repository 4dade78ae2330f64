import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { COUNSELING_QUERY_KEY_ROOT, coachingKeys } from '../coachingKeys';
import { addResourceToShelf } from '../counselingService';

const LISTS_WITH_RESOURCES = [
  coachingKeys.resourceShelfAll,
  coachingKeys.resourceCatalogAll,
  coachingKeys.overview(),
];

/** Puts books on the student's shelf, several at a time if need be. */
export function useAddResource() {
  const queryClient = useQueryClient();
  const [states, setStates] = useState<ReadonlyMap<number, 'adding' | 'added'>>(new Map());
  const [hasFailed, setHasFailed] = useState(false);
  // A second press in the same moment would still find the old state.
  const running = useRef(new Set<number>());

  const settle = (id: number, isAdded: boolean) => {
    running.current.delete(id);
    setStates((current) => {
      const next = new Map(current);
      if (isAdded) next.set(id, 'added');
      else next.delete(id);
      return next;
    });
  };

  // Each call needs its own answer, also after the screen has gone: callbacks of `mutate` would
  // only hear of the last one.
  const { mutate } = useMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'add-resource'],
    mutationFn: addResourceToShelf,
    onSuccess: (_, id) => {
      settle(id, true);
      for (const queryKey of LISTS_WITH_RESOURCES) void queryClient.invalidateQueries({ queryKey });
    },
    onError: (_, id) => {
      settle(id, false);
      setHasFailed(true);
    },
  });

  return {
    /** By the ids of the books that were added, or are being added, since the screen opened. */
    states,
    /** The last failure has neither been read nor been followed by another attempt. */
    hasFailed,
    dismissFailure: () => setHasFailed(false),
    add: (id: number) => {
      if (running.current.has(id)) return;
      running.current.add(id);
      setHasFailed(false);
      setStates((current) => new Map(current).set(id, 'adding'));
      mutate(id);
    },
  };
}
