import { loadSdk } from '@/platform/crm';
import { pushMessaging } from '@/platform/push';
import { readDevicePushToken } from '@/services/notifications/devicePushToken';
import { isGranted } from '@/services/notifications/permissionBus';
import { getCleverTapSessionEpoch } from './session';

/** What was handed over last; a new CRM session needs the same token again. */
let lastKey: string | null = null;

/** Hands the device's push token to the CRM. Never rejects; a failure is made up for next time. */
export async function syncCleverTapPushToken(): Promise<void> {
  try {
    if (!isGranted(await pushMessaging.getAuthorizationStatus())) return;
    const token = await readDevicePushToken();
    if (!token) return;
    const key = `${getCleverTapSessionEpoch()}:${token}`;
    const sdk = loadSdk();
    if (key === lastKey || !sdk) return;
    sdk.setFCMPushToken(token);
    lastKey = key;
  } catch {
    // The next sync tries again.
  }
}
