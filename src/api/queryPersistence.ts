import type { Mutation, Query } from '@tanstack/react-query';
import { isOutboxKey } from './queryKeyRoots';

/** Runs for every cached query on every cache event, on every streamed chunk too. */
export function shouldPersistQuery({ meta, state }: Pick<Query, 'meta' | 'state'>): boolean {
  if (!meta?.isKept) return false;
  if (state.status === 'success') return true;
  return state.status === 'error' && state.data !== undefined && meta.outlivesFailure === true;
}

/** Only sends that wait for the network outlive a restart. */
export function shouldPersistMutation({
  options,
  state,
}: Pick<Mutation, 'options' | 'state'>): boolean {
  return state.isPaused && isOutboxKey(options.mutationKey);
}
