import { appStorage } from '@/utils/storage';

/** What the server has confirmed: where to push for this device, and for whom. */
export interface PushRegistrationRecord {
  fcmToken: string;
  apnsToken: string | null;
  userId: number;
  appVersion: string;
  deviceId: string;
}

export const PUSH_REGISTRATION_KEY = 'push-registration';

export function readPushRegistration(): PushRegistrationRecord | null {
  try {
    return JSON.parse(appStorage.getItem(PUSH_REGISTRATION_KEY) ?? 'null');
  } catch {
    return null;
  }
}
