import { appStorage } from '@/utils/storage';

const LAUNCH_TAP_KEY = 'launch-tap';

/**
 * Whether the notification with this id has started the app for the first time. When the system has
 * ended the app to save memory, it brings it back with the tap that once started it.
 */
export function isNewLaunchTap(id: string | null | undefined): boolean {
  if (!id) return true;
  if (appStorage.getItem(LAUNCH_TAP_KEY) === id) return false;
  appStorage.setItem(LAUNCH_TAP_KEY, id);
  return true;
}
