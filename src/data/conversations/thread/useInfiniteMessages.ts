import { type QueryClient, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo, useRef } from 'react';
import { is404 } from '@/api/ApiError';
import { retryReads } from '@/api/retry';
import { useCachedValue } from '@/api/useCachedValue';
import { conversationKeys } from '../conversationKeys';
import { messageKeys } from '../messageService';
import { restoreThread } from './restoreThread';
import { flattenAndDedupeMessagePages, readThread, type ThreadData } from './threadCache';
import { threadQuery } from './threadQuery';

/** Whether the server has never been heard about a thread, whatever was written into it here. */
const isUnread = (thread: ThreadData | undefined) => !thread || thread.pages[0]?.isSeed === true;

/** A conversation's messages, with what the screen needs to know of their loading. */
export function useInfiniteMessages(conversationUuid: string | null, pageSize?: number) {
  const queryClient = useQueryClient();
  const queryKey = messageKeys.list(conversationUuid ?? '');
  // Before the query is looked at, so that a kept thread is there with the first frame.
  useMemo(() => {
    if (conversationUuid) restoreThread(queryClient, conversationUuid);
  }, [queryClient, conversationUuid]);

  const query = useInfiniteQuery(threadQuery(queryClient, conversationUuid, pageSize));
  const { data, hasNextPage, failureReason, fetchStatus, isSuccess } = query;
  const messages = useMemo(() => flattenAndDedupeMessagePages(data?.pages ?? []), [data]);

  // A message written into the cache hides the query's own error, but not why its last read failed.
  const isIdle = fetchStatus === 'idle';
  const isOlderRead = useCachedValue('messages', () =>
    Boolean(queryClient.getQueryState(queryKey)?.fetchMeta?.fetchMore),
  );
  const hasFailed = isIdle && failureReason !== null;
  const hasInitialLoadError = hasFailed && isUnread(data);
  const hasOlderPageError = hasFailed && isOlderRead && hasNextPage;

  const reloadedThread = useRef<string | null>(null);
  const isWrittenAfterFailure = hasInitialLoadError && isSuccess;
  useEffect(() => {
    if (!isWrittenAfterFailure || reloadedThread.current === conversationUuid) return;
    reloadedThread.current = conversationUuid;
    void retryReads({ queryKey: messageKeys.list(conversationUuid ?? ''), exact: true });
  }, [isWrittenAfterFailure, conversationUuid]);

  /** A read of the newest page may be under way: the older one then comes after it. */
  const retryFetchNextPage = async () => {
    const countPages = () => readThread(queryClient, conversationUuid ?? '')?.pages.length ?? 0;
    for (let attempt = 0; attempt < 2 && hasNextPage; attempt += 1) {
      const countBefore = countPages();
      const { isError } = await query.fetchNextPage({ cancelRefetch: false });
      if (isError || countPages() > countBefore) return;
    }
  };

  return {
    messages,
    isLoading: !data && !isIdle,
    hasInitialLoadError,
    initialLoadError: hasInitialLoadError ? failureReason : null,
    hasNextPage,
    isFetchingNextPage: !isIdle && isOlderRead,
    hasOlderPageError,
    fetchNextPage: async () => {
      if (!hasOlderPageError) await retryFetchNextPage();
    },
    retryFetchNextPage,
    refetch: () => {
      reloadedThread.current = null;
      return retryReads({ queryKey, exact: true });
    },
  };
}

/** The server has a conversation after all: what failed because it had none is read again. */
export function settleStaleNotFoundReads(queryClient: QueryClient, conversationUuid: string): void {
  const detailKey = conversationKeys.detail(conversationUuid);
  if (is404(queryClient.getQueryState(detailKey)?.error)) {
    void queryClient.resetQueries({ queryKey: detailKey, exact: true });
  }
  const queryKey = messageKeys.list(conversationUuid);
  const thread = queryClient.getQueryState<ThreadData>(queryKey);
  const isStuck = thread?.fetchStatus === 'idle' && is404(thread.fetchFailureReason);
  if (isStuck && isUnread(thread.data)) {
    void queryClient.refetchQueries({ queryKey, exact: true }, { cancelRefetch: false });
  }
}
