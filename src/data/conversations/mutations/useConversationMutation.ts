import { type Query, type QueryClient, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { hasStatus } from '@/api/ApiError';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { watchSession } from '@/api/sessionEpoch';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { conversationKeys } from '../conversationKeys';

type ConversationChange<Variables, Result> = {
  mutationKey?: QueryKey;
  /** Changes of one scope reach the server one after the other. */
  scope?: { id: string };
  request: (variables: Variables) => Promise<Result>;
  /** For what the server would do twice. */
  retry?: false;
  /** Whatever is being read of these would bring back what the change replaces. */
  interrupts?: readonly QueryKey[];
  /** Shows the change before the server has it. Gives what takes it back should the request fail. */
  edit?: (variables: Variables) => () => void;
  /** Writes the change into the conversation: after the edit, and over what was read since. */
  mark?: (variables: Variables) => void;
  onSuccess?: (result: Result, variables: Variables) => void;
  /** What is read again afterwards, however the request ended, as are the interrupted lists. */
  refreshes?: readonly QueryKey[];
};

type Change = { isSameSession: () => boolean; undo?: () => void; mark?: () => void };

const underWay = new Set<Change>();
/** What is to be read again once no change is under way that such a read could take back. */
const outdated = new Set<Query>();
onSessionEnd('changes of conversations', () => {
  underWay.clear();
  outdated.clear();
});

/** An open conversation waits for its record: that is read to its end, and then once more. */
const isList = ({ queryKey }: Query) => queryKey[1] !== conversationKeys.details()[1];

async function interruptReads(queryClient: QueryClient, queryKeys: readonly QueryKey[]) {
  for (const queryKey of queryKeys) {
    for (const query of queryClient.getQueryCache().findAll({ queryKey })) {
      // A list that was interrupted in its first read would otherwise stay empty for good.
      if (query.state.fetchStatus !== 'idle') outdated.add(query);
    }
  }
  await Promise.all(
    queryKeys.map((queryKey) => queryClient.cancelQueries({ queryKey, predicate: isList })),
  );
}

const retryOnceUnlessThrottled = (failureCount: number, error: unknown) =>
  failureCount < 1 && !hasStatus(error, 429);

/**
 * Changes a conversation on the server and, before that, in the lists on the screen. A change that
 * ends after its session leaves the next student's lists alone.
 */
export function useConversationMutation<Variables, Result = void>({
  mutationKey,
  scope,
  request,
  retry,
  interrupts = [],
  edit,
  mark,
  onSuccess,
  refreshes = [],
}: ConversationChange<Variables, Result>) {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey,
    scope,
    mutationFn: request,
    retry: retry ?? retryOnceUnlessThrottled,
    onMutate: async (variables: Variables) => {
      const change: Change = { isSameSession: watchSession() };
      if (interrupts.length > 0) await interruptReads(queryClient, interrupts);
      if (!change.isSameSession()) return change;
      change.undo = edit?.(variables);
      change.mark = () => mark?.(variables);
      change.mark();
      underWay.add(change);
      return change;
    },
    onError: (_error, _variables, change) => {
      if (!change?.isSameSession()) return;
      underWay.delete(change);
      change.undo?.();
    },
    onSuccess: async (result, variables, change) => {
      if (change.isSameSession()) await interruptReads(queryClient, interrupts);
      if (change.isSameSession()) onSuccess?.(result, variables);
    },
    onSettled: (_result, error, _variables, change) => {
      if (!change?.isSameSession()) return;
      // In the order in which they were made: one conversation may be changed several times.
      for (const each of underWay) each.mark?.();
      // It may have been deleted on another device, or changed twice in vain.
      const changed = error ? [...refreshes, ...interrupts] : refreshes;
      for (const queryKey of changed) {
        for (const query of queryClient.getQueryCache().findAll({ queryKey })) outdated.add(query);
      }
      underWay.delete(change);
      if (underWay.size > 0) return;
      void queryClient.invalidateQueries({ predicate: (query) => outdated.has(query) });
      outdated.clear();
    },
  });
}
