import { showErrorToast } from '@/components/ui/Toast';
import type { Translate } from '@/localization';
import { openSystemSettings } from '@/platform/permissions';

/** Opens the app's page in the system settings. */
export function openSettings(t: Translate): void {
  openSystemSettings().catch((error) => showErrorToast(t, error));
}
