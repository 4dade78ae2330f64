import { readSystemPermission } from '@/platform/permissions';
import { readNotificationPermission } from '@/services/notifications/permissionGate';
import { Logger } from '@/utils/logger';
import type { PermissionKind, PermissionState } from './types';

async function read(kind: PermissionKind): Promise<PermissionState> {
  if (kind === 'notifications') return readNotificationPermission();
  const answer = await readSystemPermission(kind);
  if (answer.granted || (kind === 'photoLibrary' && answer.limited)) return 'granted';
  // For camera and photos only the speed of the next refusal tells that no dialog comes any more.
  const isBlocked = kind === 'tracking' && !answer.undetermined && !answer.canAskAgain;
  return isBlocked ? 'blocked' : 'requestable';
}

/** Never rejects. */
export async function readPermission(kind: PermissionKind): Promise<PermissionState> {
  try {
    return await read(kind);
  } catch (error) {
    Logger.warn(`[permissions] read failed for ${kind}`, error);
    return 'unknown';
  }
}
