import { pushMessaging } from '@/platform/push';
import { readDevicePushToken } from '@/services/notifications/devicePushToken';
import { isGranted } from '@/services/notifications/permissionBus';
import { Logger } from '@/utils/logger';
import { messageOf } from '@/utils/messageOf';
import { messenger } from './messenger';
import { getIntercomSessionEpoch } from './session';

/** How the last hand-over ended, for the diagnostics. */
export interface IntercomPushTokenRecord {
  verdict: 'idle' | 'denied' | 'failed' | 'no-token' | 'submitted';
  error: string | null;
}

let record: IntercomPushTokenRecord = { verdict: 'idle', error: null };
let submittedMark: string | null = null;

export const getIntercomPushTokenRecord = () => record;

const conclude = (verdict: IntercomPushTokenRecord['verdict'], error: string | null = null) => {
  record = { verdict, error };
};

const fail = (warning: string, error: unknown) => {
  Logger.warn(warning, error);
  conclude('failed', messageOf(error));
};

/** Hands the device's push token to the messenger, once per session and token. Never rejects. */
export async function syncIntercomPushToken(): Promise<void> {
  let token: string | null;
  try {
    if (!isGranted(await pushMessaging.getAuthorizationStatus())) return conclude('denied');
    token = await readDevicePushToken();
  } catch (error) {
    const warning = '[useIntercomIdentity] push permission/token read failed (non-fatal)';
    return fail(warning, error);
  }
  if (!token) return conclude('no-token');

  const mark = `${getIntercomSessionEpoch()}:${token}`;
  if (mark === submittedMark) return;
  try {
    await messenger().sendPushToken(token);
    submittedMark = mark;
    conclude('submitted');
  } catch (error) {
    fail('[useIntercomIdentity] sendTokenToIntercom failed (non-fatal)', error);
  }
}
