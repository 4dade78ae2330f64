import { ApiError } from '@/api/ApiError';
import { apiPut } from '@/api/client';
import { API_BASE_URL, getDeviceHeaders } from '@/api/config';
import { isSimulateUnprovenRegistration } from '@/api/devPrefsStore';
import { Logger } from '@/utils/logger';
import { isNetworkError } from '@/utils/requestFailure';

type Failure = {
  ok: false;
  /** "unproven": the server accepted the request without naming the device. */
  reason: 'http' | 'transport' | 'unproven';
  status: number | null;
};

export type DeviceRequestOutcome = { ok: true; reason: null; status: null } | Failure;
export type PushRegistrationOutcome = DeviceRequestOutcome & { simulated: boolean };

const succeeded = { ok: true, reason: null, status: null } as const;
const unproven = { ok: false, reason: 'unproven', status: null } as const;

function failureOf(error: unknown): Failure {
  if (!(error instanceof ApiError)) return { ok: false, reason: 'transport', status: null };
  const reason = isNetworkError(error) ? 'transport' : 'http';
  return { ok: false, reason, status: error.status };
}

async function putDevice(fcmId: string, deviceId: string): Promise<Record<string, unknown>> {
  const answer = await apiPut<Record<string, unknown> | null | undefined>(
    `${API_BASE_URL}/accounts/devices/`,
    { fcm_registration_id: fcmId, device_registration_id: deviceId },
    getDeviceHeaders(),
  );
  return answer ?? {};
}

/** Tells the server where to push for this device. Never rejects. */
export async function registerPushToken(
  fcmToken: string,
  apnsToken: string | null,
): Promise<PushRegistrationOutcome> {
  const isSimulated = isSimulateUnprovenRegistration();
  try {
    const answer = await putDevice(fcmToken, apnsToken ?? fcmToken);
    const confirmed = isSimulated ? {} : answer;
    if (typeof confirmed.fcm_registration_id === 'string' && confirmed.fcm_registration_id) {
      return { ...succeeded, simulated: false };
    }
    Logger.warn(
      '[devicesService] registerPushToken answered 2xx with no device identity (non-fatal)',
      Object.keys(confirmed),
    );
    return { ...unproven, simulated: isSimulated };
  } catch (error) {
    if (isSimulated) {
      Logger.warn('[devicesService] simulating a 2xx with no device identity (dev override)');
      return { ...unproven, simulated: true };
    }
    Logger.warn('[devicesService] registerPushToken failed (non-fatal)', error);
    return { ...failureOf(error), simulated: false };
  }
}

/** Asks the server to push to this device no longer. Never rejects. */
export async function clearPushToken(): Promise<DeviceRequestOutcome> {
  try {
    await putDevice('', '');
    return succeeded;
  } catch (error) {
    Logger.warn('[devicesService] clearPushToken failed (non-fatal)', error);
    return failureOf(error);
  }
}
