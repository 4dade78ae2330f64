import { createContext, use } from 'react';
import type { QueryFlags } from '@/data/examClub/queryFlags';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { type HubCardState, hubCardState } from '../hubState';

/** False until every card of the hub has an answer: then all of them come at once. */
export const HasLandedContext = createContext(true);

export function useHubCardState(query: QueryFlags, count: number): HubCardState {
  const { isOnline } = useNetworkState();
  return use(HasLandedContext) ? hubCardState(query, isOnline, count) : 'loading';
}
