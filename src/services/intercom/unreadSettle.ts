import { Logger } from '@/utils/logger';
import { useIntercomStore } from './intercomStore';
import { messenger } from './messenger';

/** After a login the count needs a while to become right. */
const UNREAD_SETTLE_DELAYS_MS = [0, 1000, 3000, 8000, 20_000];

let timers: ReturnType<typeof setTimeout>[] = [];

export function cancelUnreadSettle(): void {
  for (const timer of timers) clearTimeout(timer);
  timers = [];
}

/** Reads the unread count several times, for as long as the same session lasts. */
export function scheduleUnreadSettle(isSameSession: () => boolean): void {
  const read = async () => {
    if (!isSameSession()) return;
    try {
      const count = await messenger().getUnreadConversationCount();
      if (isSameSession()) useIntercomStore.getState().setUnreadCount(count);
    } catch (error) {
      Logger.warn('[useIntercomIdentity] unread re-read after login failed (non-fatal)', error);
    }
  };
  cancelUnreadSettle();
  const [now, ...later] = UNREAD_SETTLE_DELAYS_MS;
  if (now === 0) read();
  timers = later.map((delay) => setTimeout(read, delay));
}
