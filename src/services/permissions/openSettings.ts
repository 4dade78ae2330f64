import { openSystemSettings } from '@/platform/permissions';
import { failureNotices } from '@/services/failureNotices';

/** Opens the app's page in the system settings. */
export function openSettings(): void {
  openSystemSettings().catch((error) => failureNotices.notify({ error }));
}
