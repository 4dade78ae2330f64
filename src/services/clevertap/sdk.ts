import { type CrmSdk, loadSdk } from '@/platform/crm';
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

type CrmEvent = Extract<keyof CrmSdk, `CleverTap${string}`>;

/** Hears an event of the native CRM until the returned function ends it; null when it can't. */
export function onCleverTapEvent(
  name: CrmEvent,
  listener: (payload: unknown) => void,
): (() => void) | null {
  try {
    const sdk = loadSdk();
    const event = sdk?.[name];
    if (!sdk || !event) return null;
    sdk.addListener(event, listener);
    return () => {
      try {
        sdk.removeListener(event);
      } catch {
        // Then it has gone already.
      }
    };
  } catch {
    return null;
  }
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
