import type { Query } from '@tanstack/react-query';
import type { KeptMark } from './queryMeta';

const DAY_MS = 24 * 60 * 60 * 1000;

/** How long an answer is kept on the device after it was read. */
export const KEPT_FOR_MS = 7 * DAY_MS;

/**
 * Keeps a query's last answer on the device, for the next start. Spread it into the options after
 * all that sets a lifetime: what has left memory leaves the device as well. Whoever says more in
 * `meta` spreads `kept.meta` into that.
 */
export const kept = { gcTime: KEPT_FOR_MS, meta: { isKept: true as KeptMark } } as const;

/** Runs for every cached query on every cache event, on every streamed chunk too. */
export function shouldPersistQuery({ meta, state }: Pick<Query, 'meta' | 'state'>): boolean {
  if (!meta?.isKept || state.data === undefined) return false;
  if (meta.outlivesFailure) return true;
  // A start puts everything back for another week, also what nobody asks for any more.
  return state.status === 'success' && Date.now() - state.dataUpdatedAt < KEPT_FOR_MS;
}
