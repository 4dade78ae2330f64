import { getDeviceId } from '@/api/config';
import { pushMessaging } from '@/platform/push';
import { getAppVersion } from '@/utils/appVersion';
import { captureMessage } from '@/utils/crashReporting';
import { Logger } from '@/utils/logger';
import { clearPushToken, type PushRegistrationOutcome, registerPushToken } from './devicesService';
import { isGranted } from './permissionBus';
import {
  hasPushTraces,
  isSameRegistration,
  markTokenMinted,
  type PushRegistrationRecord,
  type PushRegistrationTrigger,
  readPushRegistration,
  removePushTraces,
  writePushLastAttempt,
  writePushRegistration,
} from './pushRegistrationRecord';

/** A server that keeps answering without confirming is left alone until the next start. */
const MAX_UNCONFIRMED = 3;

let isRetired = false;
let unconfirmedCount = 0;
let inFlight: { userId: number } | null = null;

export const isPushRegistrationRetired = () => isRetired;

/** Registration begins anew for a user who has just become known. */
export function restartPushRegistration(): void {
  isRetired = false;
  unconfirmedCount = 0;
}

async function readGranted(): Promise<boolean | null> {
  try {
    return isGranted(await pushMessaging.getAuthorizationStatus());
  } catch (error) {
    Logger.warn('[usePushTokenRegistration] hasPermission failed', error);
    return null;
  }
}

async function readTokens(): Promise<{ fcmToken: string; apnsToken: string | null } | null> {
  try {
    const fcmToken = await pushMessaging.getToken();
    if (fcmToken) markTokenMinted();
    const apnsToken = await pushMessaging.getApnsToken();
    return fcmToken ? { fcmToken, apnsToken } : null;
  } catch (error) {
    Logger.warn('[usePushTokenRegistration] token read failed', error);
    return null;
  }
}

function recordAttempt(outcome: PushRegistrationOutcome, trigger: PushRegistrationTrigger): void {
  const { status, reason, simulated } = outcome;
  writePushLastAttempt({
    at: new Date().toISOString(),
    outcome: reason ?? 'success',
    status,
    trigger,
    simulated,
  });
  if (reason === null) return;
  captureMessage('push.registration_failed', {
    level: 'warning',
    tags: { status: String(status ?? 'none'), reason, trigger },
  });
}

async function sync(run: { userId: number }, trigger: PushRegistrationTrigger): Promise<void> {
  const granted = await readGranted();
  if (granted === null) return;
  if (!granted) {
    if (hasPushTraces()) await tearDown();
    return;
  }
  const tokens = await readTokens();
  if (!tokens) return;
  const candidate: PushRegistrationRecord = {
    ...tokens,
    userId: run.userId,
    appVersion: getAppVersion(),
    deviceId: getDeviceId(),
  };
  if (isSameRegistration(candidate, readPushRegistration()) || isRetired) return;
  if (unconfirmedCount >= MAX_UNCONFIRMED) {
    Logger.warn(
      `[usePushTokenRegistration] registration attempt ceiling reached (${MAX_UNCONFIRMED} answered unconfirmed this session mount) — skipping ${trigger}`,
    );
    return;
  }
  const outcome = await registerPushToken(tokens.fcmToken, tokens.apnsToken);
  if (!outcome.ok && outcome.reason !== 'transport') unconfirmedCount += 1;
  recordAttempt(outcome, trigger);
  if (outcome.ok && inFlight === run) writePushRegistration(candidate);
}

/** Brings the server's record of this device up to date; joins a run for the same user. */
export async function syncPushRegistration(
  userId: number,
  trigger: PushRegistrationTrigger,
): Promise<void> {
  if (isRetired || inFlight?.userId === userId) return;
  const run = { userId };
  inFlight = run;
  try {
    await sync(run, trigger);
  } finally {
    if (inFlight === run) inFlight = null;
  }
}

async function tearDown(): Promise<void> {
  removePushTraces();
  const deletion = pushMessaging.deleteToken().catch((error) => {
    Logger.warn('[usePushTokenRegistration] deleteToken failed (non-fatal)', error);
  });
  await Promise.all([deletion, clearPushToken()]);
}

/** Takes this device off the server's list until the next user is known. Never rejects. */
export async function retirePushToken(): Promise<void> {
  isRetired = true;
  // What a run still brings belongs to the session that ends.
  inFlight = null;
  await tearDown();
}
