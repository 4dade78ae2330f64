import { appStorage } from '@/utils/storage';

/** What the server has confirmed: where to push for this device, and for whom. */
export interface PushRegistrationRecord {
  fcmToken: string;
  apnsToken: string | null;
  userId: number;
  appVersion: string;
  deviceId: string;
}

/** Why a registration was tried. */
export type PushRegistrationTrigger =
  'cold-start' | 'token-refresh' | 'sign-in' | 'foreground' | 'permission-grant';

export interface PushAttemptRecord {
  /** ISO 8601. */
  at: string;
  outcome: 'success' | 'http' | 'transport' | 'unproven';
  status: number | null;
  trigger: PushRegistrationTrigger;
  /** A developer switch decided the outcome. */
  simulated: boolean;
}

const PUSH_REGISTRATION_KEY = 'push-registration';
const TOKEN_MINTED_KEY = 'push-token-minted';
const LAST_ATTEMPT_KEY = 'push-last-attempt';

function readRecord<Stored>(key: string): Stored | null {
  try {
    return JSON.parse(appStorage.getItem(key) ?? 'null');
  } catch {
    return null;
  }
}

export const readPushRegistration = () => readRecord<PushRegistrationRecord>(PUSH_REGISTRATION_KEY);

export function writePushRegistration(record: PushRegistrationRecord): void {
  appStorage.setItem(PUSH_REGISTRATION_KEY, JSON.stringify(record));
}

export function isSameRegistration(
  one: PushRegistrationRecord,
  other: PushRegistrationRecord | null,
): boolean {
  return (
    other !== null &&
    one.fcmToken === other.fcmToken &&
    one.apnsToken === other.apnsToken &&
    one.userId === other.userId &&
    one.appVersion === other.appVersion &&
    one.deviceId === other.deviceId
  );
}

/** The last registration request and how it ended, for the diagnostics. */
export const readPushLastAttempt = () => readRecord<PushAttemptRecord>(LAST_ATTEMPT_KEY);

export function writePushLastAttempt(record: PushAttemptRecord): void {
  appStorage.setItem(LAST_ATTEMPT_KEY, JSON.stringify(record));
}

/** The messaging service holds a token for this device, whether or not the server knows it. */
export function markTokenMinted(): void {
  appStorage.setItem(TOKEN_MINTED_KEY, '1');
}

/** Whether there is anything to take back from the server or the messaging service. */
export function hasPushTraces(): boolean {
  return appStorage.getItem(TOKEN_MINTED_KEY) !== null || readPushRegistration() !== null;
}

export function removePushTraces(): void {
  appStorage.removeItem(PUSH_REGISTRATION_KEY);
  appStorage.removeItem(TOKEN_MINTED_KEY);
}
