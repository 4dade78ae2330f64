import type { Query } from '@tanstack/react-query';

/** Runs for every cached query on every cache event, on every streamed chunk too. */
export function shouldPersistQuery({ meta, state }: Pick<Query, 'meta' | 'state'>): boolean {
  if (!meta?.isKept) return false;
  if (state.status === 'success') return true;
  return state.status === 'error' && state.data !== undefined && meta.outlivesFailure === true;
}
