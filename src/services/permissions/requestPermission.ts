import { requestSystemPermission } from '@/platform/permissions';
import { notifyTrackingAnswer } from '@/services/marketing/trackingAnswers';
import { requestNotificationPermission } from '@/services/notifications/permissionGate';
import type { PermissionKind, PermissionRequestResult } from './types';

/** A refusal of camera or photos that comes faster than this came without a system dialog. */
export const NO_DIALOG_ELAPSED_MS = 300;

async function request(kind: PermissionKind): Promise<boolean> {
  if (kind === 'notifications') return (await requestNotificationPermission()) === 'granted';
  const answer = await requestSystemPermission(kind);
  return answer.granted || (kind === 'photoLibrary' && answer.limited);
}

/** Asks the system. Rejects when the system can't ask. */
export async function requestPermission(kind: PermissionKind): Promise<PermissionRequestResult> {
  const outcome = (await request(kind)) ? 'granted' : 'denied';
  if (kind === 'tracking') notifyTrackingAnswer(outcome);
  return { outcome };
}
