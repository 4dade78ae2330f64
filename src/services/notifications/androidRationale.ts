import { readNotificationRationale as readSystemRationale } from '@/platform/permissions';
import { Logger } from '@/utils/logger';

/** Android's hint that the student has refused notifications once; null when it can't be read. */
export async function readNotificationRationale(): Promise<boolean | null> {
  try {
    return await readSystemRationale();
  } catch (error) {
    Logger.error('[androidRationale] shouldShowRequestPermissionRationale failed', error);
    return null;
  }
}
