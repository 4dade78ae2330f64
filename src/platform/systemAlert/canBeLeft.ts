import type { SystemAlertButton } from './types';

/** Whether "Cancel" does nothing but close the alert, as the back key would. */
export const canBeLeft = (buttons: readonly SystemAlertButton[] = []): boolean =>
  buttons.some(({ style, onPress }) => style === 'cancel' && !onPress);
