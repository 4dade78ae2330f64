import { useQueryClient } from '@tanstack/react-query';
import { useNavigationContainerRef } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import type { SocketStatus, SocketSubscribe } from '@/api/socket/events';
import type { JsonObject } from '@/utils/jsonObject';
import { useForeground } from '@/utils/react/useForeground';
import { readCreatedEvent } from '../coachMessages';
import { isCoachMessagesPath } from '../messagesRoute';
import { isBeingSent } from './coachSends';
import { addToCoachThread, reconcileCoachThreadHead } from './threadNews';
import { patchUnreadCount, useMarkStudentCoachConversationRead } from './unreadCount';

const READ_MARK_DELAY_MS = 300;

const isSignedIn = () => Boolean(useAuthStore.getState().token);

/** Catches up with the thread on every return to the app, and whenever the socket has connected. */
function useCoachThreadReconcile(status: SocketStatus): void {
  const queryClient = useQueryClient();
  useForeground(() => void reconcileCoachThreadHead(queryClient));
  useEffect(() => {
    if (status === 'open') void reconcileCoachThreadHead(queryClient);
  }, [status, queryClient]);
}

/** Marks as read what arrives while the thread is open, several messages at once. */
function useLiveReadMark(): (messageId: number) => void {
  const { mutate } = useMarkStudentCoachConversationRead();
  const waiting = useRef<{ newest: number; timer: ReturnType<typeof setTimeout> }>(undefined);

  const flush = useCallback(() => {
    if (!waiting.current) return;
    const { newest, timer } = waiting.current;
    clearTimeout(timer);
    waiting.current = undefined;
    if (isSignedIn()) mutate(newest);
  }, [mutate]);
  useEffect(() => flush, [flush]);

  return useCallback(
    (messageId) => {
      const { newest = messageId, timer = setTimeout(flush, READ_MARK_DELAY_MS) } =
        waiting.current ?? {};
      waiting.current = { newest: Math.max(newest, messageId), timer };
    },
    [flush],
  );
}

/** Follows the thread with the coach for as long as the student is signed in. */
export function useCoachingLiveMessages(subscribe: SocketSubscribe, status: SocketStatus): void {
  const queryClient = useQueryClient();
  const navigator = useNavigationContainerRef();
  const markRead = useLiveReadMark();
  useCoachThreadReconcile(status);

  const onCreated = useEffectEvent((payload: JsonObject) => {
    const { message, unread_count: unreadCount } = readCreatedEvent(payload);
    if (!message) return;
    // The answer to the request brings it, in the place of the row that stands for it now.
    if (!isBeingSent(message)) void addToCoachThread(queryClient, message);
    const route = navigator.getCurrentRoute() as { name: string } | undefined;
    if (isCoachMessagesPath(`/${route?.name}`)) markRead(message.id);
    else if (unreadCount !== undefined) patchUnreadCount(queryClient, unreadCount);
  });
  useEffect(
    () => subscribe('coaching', 'conversation_message_created', (payload) => onCreated(payload)),
    [subscribe],
  );
}
