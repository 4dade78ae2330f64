import { infiniteQueryOptions, type QueryClient, skipToken } from '@tanstack/react-query';
import { QUERY_CONFIG, RETRY_CONFIG_404_AWARE } from '@/api/config';
import { isExpertTurnActive } from '../expertTurn';
import {
  fetchMessagesPage,
  getNextMessagesPageParam,
  MESSAGE_PAGE_SIZE,
  messageKeys,
} from '../messageService';
import { fetchNewestPage, landThread } from './newestPage';
import type { ThreadData } from './threadCache';

/** A thread that is older is read again when it is opened and when the app comes back. */
export const THREAD_STALE_TIME_MS = 30_000;

/** One conversation's messages; none while there is no conversation to ask for. */
export function threadQuery(
  queryClient: QueryClient,
  conversationUuid: string | null,
  pageSize: number = MESSAGE_PAGE_SIZE,
) {
  const options = infiniteQueryOptions({
    queryKey: messageKeys.list(conversationUuid ?? ''),
    queryFn: conversationUuid
      ? ({ pageParam }) =>
          pageParam === null
            ? fetchNewestPage(queryClient, conversationUuid, pageSize)
            : fetchMessagesPage(conversationUuid, pageSize, pageParam)
      : skipToken,
    initialPageParam: null as string | null,
    getNextPageParam: getNextMessagesPageParam,
    structuralSharing: landThread,
    ...QUERY_CONFIG.MESSAGES,
    ...RETRY_CONFIG_404_AWARE,
    // A tutor's progress that was missed would keep the composer closed.
    staleTime: ({ state }) => {
      const newest = (state.data as ThreadData | undefined)?.pages[0];
      return newest && isExpertTurnActive(newest.messages) ? 0 : THREAD_STALE_TIME_MS;
    },
  });
  // Reading a thread again means its newest page: the older ones are joined on, not read once more.
  return { ...options, pages: 1 };
}
