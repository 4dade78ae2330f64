import { appStorage } from '@/utils/storage';

/**
 * A sign-up counts once per student and partner, and waits for the partner's own moment. Both marks
 * outlive restarts and signing out, so an interrupted sign-up is still counted later.
 */
export function createHeldEvent(partner: 'meta' | 'clevertap' | 'firebase') {
  const pendingKey = (userId: string) => `${partner}-sign-up-pending:${userId}`;
  const sentKey = (userId: string) => `${partner}-sign-up-sent:${userId}`;

  return {
    /** Holds the event; false when it has been sent before. Throws when it can't be stored. */
    hold(userId: string): boolean {
      if (appStorage.getItem(sentKey(userId)) !== null) return false;
      appStorage.setItem(pendingKey(userId), '1');
      return true;
    },
    /** Sends a held event once; it stays held when `send` answers false. */
    release(userId: string, send: () => boolean): void {
      if (appStorage.getItem(pendingKey(userId)) === null) return;
      if (appStorage.getItem(sentKey(userId)) === null) {
        if (!send()) return;
        appStorage.setItem(sentKey(userId), '1');
      }
      appStorage.removeItem(pendingKey(userId));
    },
  };
}
