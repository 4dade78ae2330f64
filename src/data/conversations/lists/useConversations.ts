import {
  infiniteQueryOptions,
  type QueryClient,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useEffect } from 'react';
import { QUERY_CONFIG, RETRY_CONFIG } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
import type { ConversationPage } from '../conversationRecord';
import { CONVERSATION_PAGE_SIZE, fetchConversations } from '../conversationService';
import { preserveFailedConversationsInPage } from './freshPage';
import { noteHeadReadSucceeded, revalidateConversationHead } from './headRevalidation';
import { mainListKey, takeDiskPage } from './storedPages';

export const nextConversationCursor = ({ nextCursor }: ConversationPage) => nextCursor;

async function readPage(queryClient: QueryClient, cursor: string | null) {
  const stored = takeDiskPage(cursor);
  const page = stored ?? (await fetchConversations(CONVERSATION_PAGE_SIZE, cursor));
  if (cursor !== null) return page;
  if (!stored) noteHeadReadSucceeded();
  return preserveFailedConversationsInPage(queryClient, page);
}

const mainListQuery = (queryClient: QueryClient) =>
  infiniteQueryOptions({
    queryKey: mainListKey,
    queryFn: ({ pageParam }) => readPage(queryClient, pageParam),
    initialPageParam: null as string | null,
    getNextPageParam: nextConversationCursor,
    ...RETRY_CONFIG,
    ...QUERY_CONFIG.CONVERSATIONS,
    // Its first page is brought up to date by itself; the rows follow what the server pushes.
    refetchOnMount: false,
    refetchOnWindowFocus: false,
  });

/** All conversations, newest activity first: what the device keeps, and every other list begins with. */
export function useConversations() {
  const queryClient = useQueryClient();
  const token = useAuthStore((state) => state.token);
  useEffect(() => {
    if (token) void revalidateConversationHead(queryClient);
  }, [token, queryClient]);
  return useInfiniteQuery({ ...mainListQuery(queryClient), enabled: Boolean(token) });
}
