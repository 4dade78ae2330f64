import { i18n } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';

interface AcknowledgeOptions {
  label?: string;
  /** Runs once the alert is gone, whichever way it went. */
  onAcknowledge?: () => void;
}

/** A system alert that only wants to be read. */
export function acknowledgeAlert(
  title: string,
  message: string,
  { label = i18n.t('v3.common.ok'), onAcknowledge }: AcknowledgeOptions = {},
): void {
  showSystemAlert(title, message, [{ text: label, onPress: onAcknowledge }], {
    cancelable: true,
    onDismiss: onAcknowledge,
  });
}
