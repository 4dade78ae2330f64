import { type DefaultError, type UseMutationOptions, useMutation } from '@tanstack/react-query';

/**
 * For what the student waits on: runs at once even while offline, and fails then instead of
 * waiting for the network. What the server takes only once, such as a one-time code, says
 * `retry: false`: the first sending may have arrived although its answer was lost.
 */
export function useInteractiveMutation<
  TData = unknown,
  TError = DefaultError,
  TVariables = void,
  TContext = unknown,
>(options: UseMutationOptions<TData, TError, TVariables, TContext>) {
  return useMutation({ ...options, networkMode: 'always' });
}
