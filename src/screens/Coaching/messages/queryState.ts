import type { FetchStatus } from '@tanstack/react-query';

/** "parked": nothing is there and nothing is being read, for want of a network or a session. */
export type ConversationQueryState<Data> =
  | { kind: 'ready'; data: Data }
  | { kind: 'failed' | 'loading' }
  | { kind: 'parked'; reason: 'paused' | 'idle' };

type QueryResult<Data> = { data: Data | undefined; isError: boolean; fetchStatus: FetchStatus };

export function resolveConversationQueryState<Data>({
  data,
  isError,
  fetchStatus,
}: QueryResult<Data>): ConversationQueryState<Data> {
  if (data !== undefined) return { kind: 'ready', data };
  if (isError) return { kind: 'failed' };
  return fetchStatus === 'fetching' ? { kind: 'loading' } : { kind: 'parked', reason: fetchStatus };
}

type AnyState = ConversationQueryState<unknown>;

export const isOffline = (state: AnyState): boolean =>
  state.kind === 'parked' && state.reason === 'paused';

/** Whether the student has to do something before anything shows. */
export const isStuck = (state: AnyState): boolean => state.kind === 'failed' || isOffline(state);
