export interface SystemAlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
  /** For tests; the phone's own dialog has no place for it. */
  testID?: string;
}

export interface SystemAlertOptions {
  /**
   * Whether the back key or a press outside closes the alert. Unless given, it does where a "cancel"
   * button only closes it, too.
   */
  cancelable?: boolean;
  /** Runs when the alert goes without a button: by back, a press outside, or another alert. */
  onDismiss?: () => void;
}

/** Shows the system's dialog, with one "OK" button unless others are given (three at most). */
export type ShowSystemAlert = (
  title: string,
  message?: string,
  buttons?: SystemAlertButton[],
  options?: SystemAlertOptions,
) => void;
