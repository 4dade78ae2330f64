import { loadMessenger } from '@/platform/messenger';
import { useIntercomIdentity } from './useIntercomIdentity';
import { useIntercomUnread } from './useIntercomUnread';

function MessengerSession() {
  useIntercomIdentity();
  useIntercomUnread();
  return null;
}

/** Keeps the support messenger's session and unread count, where the build has a messenger. */
export function IntercomHost() {
  return loadMessenger() && <MessengerSession />;
}
