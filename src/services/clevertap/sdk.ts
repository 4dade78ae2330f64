import { loadSdk } from '@/platform/crm';
import { Logger } from '@/utils/logger';

let isReady = false;

/** Whether the CRM has given this installation its id in this run. */
export const isCleverTapReady = () => isReady;

export function getCleverTapId(): Promise<string | null> {
  return new Promise((resolve) => {
    try {
      const sdk = loadSdk();
      if (!sdk) return resolve(null);
      sdk.getCleverTapID((error, id) => {
        if (error || typeof id !== 'string' || !id) return resolve(null);
        isReady = true;
        resolve(id);
      });
    } catch {
      resolve(null);
    }
  });
}

/** Creates a notification channel through the CRM, the one SDK that can. */
export function createAndroidNotificationChannel(
  id: string,
  name: string,
  description: string,
  importance: number,
  showBadge: boolean,
): boolean {
  const sdk = loadSdk();
  if (!sdk) {
    Logger.warn('[CleverTap] notification channel not created; SDK unavailable');
    return false;
  }
  sdk.createNotificationChannel(id, name, description, importance, showBadge);
  return true;
}
