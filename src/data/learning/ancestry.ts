/** Whether a record is among those of its parent: nobody can open what isn't theirs. */
export type Reachability =
  /** The parent's list is not there yet. */
  'undecided' | 'reachable' | 'unreachable';

/** One level above what a screen shows. */
export type AncestorLink = {
  isError: boolean;
  isPending: boolean;
  isPaused: boolean;
  reachability: Reachability;
};

export type LevelState = 'error' | 'loading' | 'unavailable' | 'ready';

export function resolveReachability(
  records: readonly { id: number }[] | undefined,
  id: number | undefined,
): Reachability {
  if (!records) return 'undecided';
  return records.some((record) => record.id === id) ? 'reachable' : 'unreachable';
}

/** One state for all levels, the parents first: the first that decides wins. */
export function resolveLevelState(
  links: readonly AncestorLink[],
  { isOnline }: { isOnline: boolean },
): LevelState {
  for (const { isError, isPending, isPaused, reachability } of links) {
    if (isError) return 'error';
    if (isPending) return isPaused || !isOnline ? 'error' : 'loading';
    if (reachability === 'unreachable') return 'unavailable';
    if (reachability === 'undecided') return 'loading';
  }
  return 'ready';
}

/** As `resolveLevelState`; an address that lacks one of its ids has nothing to wait for. */
export const resolveRouteLevel = (
  ids: readonly (number | undefined)[],
  links: readonly AncestorLink[],
  network: { isOnline: boolean },
): LevelState => (ids.every(Boolean) ? resolveLevelState(links, network) : 'unavailable');
