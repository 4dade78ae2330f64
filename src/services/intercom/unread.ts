import { loadMessenger } from '@/platform/messenger';
import { Logger } from '@/utils/logger';

const readCount = (payload: unknown): number | null => {
  const count = (payload as { count?: unknown } | null)?.count;
  return typeof count === 'number' ? count : null;
};

/** Hears every change of the unread count while the app runs. */
export function subscribeToUnreadCount(listener: (count: number) => void): () => void {
  const unsubscribe = loadMessenger()?.onUnreadCountChange((payload) => {
    const count = readCount(payload);
    if (count !== null) listener(count);
  });
  if (unsubscribe) return unsubscribe;
  Logger.warn(
    '[useIntercomUnread] IntercomEventEmitter native module unavailable — unread count will not update live',
  );
  return () => {};
}
