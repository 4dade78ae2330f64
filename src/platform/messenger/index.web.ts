import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type { LoadMessenger, Messenger, MessengerUser } from './types';

export type { Messenger, MessengerUser } from './types';

const { calls, record } = createRecorder();

let user: MessengerUser | null = null;
let unreadCount = 0;
const listeners = new Set<(payload: unknown) => void>();

const standIn: Messenger = {
  present: async () => record('present'),
  presentConversation: async (id) => record('presentConversation', id),
  async logIn(attributes) {
    user = attributes;
    record('logIn', attributes);
  },
  async updateUser(attributes) {
    user = { ...user, ...attributes };
    record('updateUser', attributes);
  },
  async logOut() {
    user = null;
    record('logOut');
  },
  isUserLoggedIn: async () => user !== null,
  fetchHelpCenterCollections: async () => [],
  getUnreadConversationCount: async () => (user ? unreadCount : 0),
  sendPushToken: async (token) => record('sendPushToken', token),
  onUnreadCountChange(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

registerTestHandle('messenger', {
  calls,
  user: () => user,
  setUnreadCount(count: number) {
    unreadCount = count;
    for (const listener of listeners) listener({ count });
  },
});

export const loadMessenger: LoadMessenger = () => standIn;
