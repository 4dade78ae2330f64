import { loadSdk } from '@/platform/crm';
import { pushMessaging } from '@/platform/push';
import type { PushPayload } from './pushPayload';

export function isCleverTapPushPayload(data: PushPayload | null | undefined): boolean {
  return Object.keys(data ?? {}).some((key) => key.startsWith('wzrk_'));
}

/** Lets the CRM show a push of its own; false when it is none, or when the CRM can't. */
export function handleCleverTapPushPayload(data: PushPayload | null | undefined): boolean {
  if (!data || !isCleverTapPushPayload(data)) return false;
  try {
    const sdk = loadSdk();
    sdk?.createNotification(data);
    return sdk !== null;
  } catch {
    return false;
  }
}

/** Called once while the app starts, before anything is drawn. */
export function registerCleverTapBackgroundHandler(): void {
  pushMessaging.setBackgroundHandler(async ({ data }) => {
    handleCleverTapPushPayload(data);
  });
}
