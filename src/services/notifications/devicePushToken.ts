import { pushMessaging } from '@/platform/push';
import { readPushRegistration } from './pushRegistrationRecord';

/** The token that partners may push to: the one the server knows, else the device's current one. */
export async function readDevicePushToken(): Promise<string | null> {
  return readPushRegistration()?.fcmToken || pushMessaging.getToken();
}
