import { type Query, type QueryClient, type QueryKey, useQueryClient } from '@tanstack/react-query';
import { hasStatus } from '@/api/ApiError';
import { watchSession } from '@/api/sessionEpoch';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';

type ConversationChange<Variables, Result> = {
  mutationKey?: QueryKey;
  /** Changes of one scope reach the server one after the other. */
  scope?: { id: string };
  request: (variables: Variables) => Promise<Result>;
  /** Lists whose reads under way would bring back what the edit changes. */
  interrupts?: readonly QueryKey[];
  /** Shows the change before the server has it. Gives what takes it back should the request fail. */
  edit?: (variables: Variables) => () => void;
  onSuccess?: (result: Result, variables: Variables) => void;
  /** What is read again afterwards, however the request ended. */
  refreshes?: readonly QueryKey[];
};

async function interruptReads(
  queryClient: QueryClient,
  queryKeys: readonly QueryKey[],
): Promise<ReadonlySet<Query>> {
  const cache = queryClient.getQueryCache();
  const isRunning = ({ state }: Query) => state.fetchStatus !== 'idle';
  const running = queryKeys.flatMap((queryKey) => cache.findAll({ queryKey }).filter(isRunning));
  await Promise.all(queryKeys.map((queryKey) => queryClient.cancelQueries({ queryKey })));
  return new Set(running);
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
  interrupts = [],
  edit,
  onSuccess,
  refreshes = [],
}: ConversationChange<Variables, Result>) {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey,
    scope,
    mutationFn: request,
    retry: retryOnceUnlessThrottled,
    onMutate: async (variables: Variables) => {
      const isSameSession = watchSession();
      const interrupted =
        interrupts.length > 0 ? await interruptReads(queryClient, interrupts) : new Set<Query>();
      return { isSameSession, interrupted, undo: isSameSession() ? edit?.(variables) : undefined };
    },
    onError: (_error, _variables, edited) => {
      if (edited?.isSameSession()) edited.undo?.();
    },
    onSuccess: (result, variables, edited) => {
      if (edited.isSameSession()) onSuccess?.(result, variables);
    },
    onSettled: (_result, _error, _variables, edited) => {
      if (!edited?.isSameSession()) return;
      const { interrupted } = edited;
      // A list that was interrupted in its first read would stay empty for good.
      void queryClient.invalidateQueries({ predicate: (query) => interrupted.has(query) });
      for (const queryKey of refreshes) void queryClient.invalidateQueries({ queryKey });
    },
  });
}
