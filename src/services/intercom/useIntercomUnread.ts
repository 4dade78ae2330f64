import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { endTogether } from '@/utils/signal';
import { useIntercomStore } from './intercomStore';
import { messenger } from './messenger';
import { subscribeToUnreadCount } from './unread';

/** Keeps the unread count current while a student is signed in. */
export function useIntercomUnread(): void {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);

  useEffect(() => {
    if (!isAuthenticated) return;
    const { setUnreadCount } = useIntercomStore.getState();
    let isStopped = false;

    const read = async () => {
      try {
        const count = await messenger().getUnreadConversationCount();
        if (!isStopped) setUnreadCount(count);
      } catch (error) {
        Logger.warn('[useIntercomUnread] getUnreadConversationCount failed', error);
      }
    };

    read();
    const unsubscribe = endTogether(
      subscribeToUnreadCount(setUnreadCount),
      subscribeForegroundEdge(read),
    );
    return () => {
      isStopped = true;
      unsubscribe();
    };
  }, [isAuthenticated]);
}
