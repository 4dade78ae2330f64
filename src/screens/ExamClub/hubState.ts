import { resolveQueryScreenState } from '@/components/ui/queryState';
import { flagsOf, type QueryFlags } from '@/data/examClub/queryFlags';

const faceOf = (query: QueryFlags, isOnline: boolean) =>
  resolveQueryScreenState({ ...flagsOf(query), isOnline, keepDataOnError: true });

export type HubCardState = 'loading' | 'error' | 'empty' | 'default';

/** What a card or a list shows; being offline has no face of its own there. */
export function hubCardState(query: QueryFlags, isOnline: boolean, count: number): HubCardState {
  const face = faceOf(query, isOnline);
  if (face === 'offline') return 'error';
  return face === 'default' && count === 0 ? 'empty' : face;
}

type HubBodyState = 'loading' | 'error' | 'offline' | 'cards';

/** What the whole hub shows, by the query that decides which cards there are. */
export function hubBodyState(query: QueryFlags, isOnline: boolean): HubBodyState {
  const face = faceOf(query, isOnline);
  return face === 'default' || face === 'empty' ? 'cards' : face;
}

/** Whether a card has something to show, be it a failure. */
export const hasFirstAnswer = (
  query: QueryFlags & { isFetched: boolean },
  isOnline: boolean,
): boolean => query.isFetched || faceOf(query, isOnline) !== 'loading';
