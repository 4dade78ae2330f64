export type PermissionKind = 'camera' | 'photoLibrary' | 'notifications' | 'tracking';

/** The system's own answer; what it means for a feature is decided above this layer. */
export interface PermissionAnswer {
  granted: boolean;
  /** The user gave access to some photos only. */
  limited: boolean;
  /** The user has never been asked. */
  undetermined: boolean;
  /** The system would show its dialog again. */
  canAskAgain: boolean;
}

export interface Permissions {
  /**
   * Rejects when the system can't answer. For notifications it says whether the app may ask for
   * them to be shown; whether they are switched on in the settings is known to push messaging.
   */
  readSystemPermission: (kind: PermissionKind) => Promise<PermissionAnswer>;
  /** Shows the system's dialog where it still may. */
  requestSystemPermission: (kind: PermissionKind) => Promise<PermissionAnswer>;
  /** Android before 13 has no dialog for notifications, only the settings. */
  canRequestNotifications: boolean;
  /** Android's "should show rationale" for notifications; null where it can't be read. */
  readNotificationRationale: () => Promise<boolean | null>;
  /** Opens the app's page in the system settings. */
  openSystemSettings: () => Promise<void>;
}
