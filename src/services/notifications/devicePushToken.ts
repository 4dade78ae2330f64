import { isIOS } from '@/platform/platformFacts';
import { pushMessaging } from '@/platform/push';
import { readPushRegistration } from './pushRegistrationRecord';

/**
 * The token that partners may push to: the one the server knows, else the device's current one. On
 * iOS they push through Apple.
 */
export async function readDevicePushToken(): Promise<string | null> {
  const known = readPushRegistration();
  return isIOS
    ? known?.apnsToken || pushMessaging.getApnsToken()
    : known?.fcmToken || pushMessaging.getToken();
}
