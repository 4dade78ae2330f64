import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { SocketStatus, SocketSubscribe } from '@/api/socket/events';
import { Logger } from '@/utils/logger';
import { messageKeys } from '../messageService';
import { outdateThread } from './threadCache';
import { upsertWidgetInCache } from './widgetCache';

/** Writes the progress of tutors into all cached threads, also into those that are not open. */
export function useWidgetCacheSync(subscribe: SocketSubscribe): void {
  const queryClient = useQueryClient();
  useEffect(() => {
    const unsubscribe = [
      subscribe('vyo', 'conversation_message_widget_rendered', (payload) => {
        Logger.log('[useWidgetCacheSync] 🧩 Widget rendered:', payload);
        upsertWidgetInCache(queryClient, payload);
      }),
      subscribe('vyo', 'conversation_message_widget_updated', (payload) => {
        Logger.log('[useWidgetCacheSync] 🧩 Widget updated:', payload);
        upsertWidgetInCache(queryClient, payload);
      }),
    ];
    return () => {
      for (const stop of unsubscribe) stop();
    };
  }, [subscribe, queryClient]);
}

/** An open thread writes its messages itself; any other has to be read when it is opened. */
export function outdateClosedThreads(queryClient: QueryClient, conversationUuid?: unknown): void {
  const threads = queryClient.getQueryCache().findAll({ queryKey: messageKeys.lists() });
  for (const { queryKey, observers } of threads) {
    const uuid = String(queryKey[2]);
    const isMeant = conversationUuid === undefined || conversationUuid === uuid;
    if (isMeant && observers.length === 0) outdateThread(queryClient, uuid);
  }
}

/** Sees to it that opening a thread shows what has come since it was last open. */
export function useMissedMessageSync(subscribe: SocketSubscribe, status: SocketStatus): void {
  const queryClient = useQueryClient();
  useEffect(
    () =>
      subscribe('vyo', 'conversation_message_created', ({ conversation_uuid }) =>
        outdateClosedThreads(queryClient, conversation_uuid ?? null),
      ),
    [subscribe, queryClient],
  );
  useEffect(() => {
    if (status === 'open') outdateClosedThreads(queryClient);
  }, [status, queryClient]);
}
