import { Alert } from 'react-native';
import { canBeLeft } from './canBeLeft';
import type { ShowSystemAlert } from './types';

export type { ShowSystemAlert, SystemAlertButton, SystemAlertOptions } from './types';

export const showSystemAlert: ShowSystemAlert = (title, message, buttons, options) =>
  Alert.alert(title, message, buttons, { cancelable: canBeLeft(buttons), ...options });

/** The phone draws its alerts itself. */
export const SystemAlertHost = (): React.ReactNode => null;
