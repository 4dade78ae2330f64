/** The operations of the CleverTap SDK that the app uses, under the SDK's own names. */
export interface CrmSdk {
  /** Event names; a build whose SDK lacks an event leaves its name out. */
  CleverTapInAppNotificationButtonTapped?: string;
  CleverTapProfileDidInitialize?: string;
  onUserLogin(profile: object): void;
  profileSet(profile: object): void;
  setOptOut(optOut: boolean, allowSystemEvents?: boolean): void;
  recordEvent(name: string, properties?: object): void;
  setFCMPushToken(token: string): void;
  suspendInAppNotifications(): void;
  resumeInAppNotifications(): void;
  addListener(event: string, listener: (payload: unknown) => void): void;
  /** Removes every listener of the event: the SDK can't remove a single one. */
  removeListener(event: string): void;
  getCleverTapID(callback: (error: unknown, id: unknown) => void): void;
  createNotificationChannel(
    id: string,
    name: string,
    description: string,
    importance: number,
    showBadge: boolean,
  ): void;
  /** Shows a push of the CRM that arrived as data only. */
  createNotification(extras: object): void;
}

/** The SDK, or null when this build has none. */
export type LoadCrmSdk = () => CrmSdk | null;
