import { device } from '@/platform/device';
import { appStorage } from '@/utils/storage';
import { generateUUID } from '@/utils/uuid';

const KEY = 'device-id';

/** Many old Android devices share this one. */
const BOGUS_ANDROID_ID = '9774d56d682e549c';

function readSystemId(): string | null {
  try {
    return device.readSystemId();
  } catch {
    return null;
  }
}

function resolveDeviceId(): string {
  const systemId = readSystemId();
  const isUsable = systemId && systemId !== BOGUS_ANDROID_ID;
  const stored = appStorage.getItem(KEY);
  const id = isUsable ? systemId : stored || generateUUID();
  if (id !== stored) appStorage.setItem(KEY, id);
  return id;
}

let deviceId: string | undefined;

/** The same for the life of the process, and across restarts and accounts. */
export function getDeviceId(): string {
  deviceId ??= resolveDeviceId();
  return deviceId;
}
