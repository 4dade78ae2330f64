import { Alert } from 'react-native';
import type { ShowSystemAlert } from './types';

export type { ShowSystemAlert, SystemAlertButton, SystemAlertOptions } from './types';

export const showSystemAlert: ShowSystemAlert = (title, message, buttons, options) =>
  Alert.alert(title, message, buttons, options);

/** The phone draws its alerts itself. */
export const SystemAlertHost = (): React.ReactNode => null;
