export type EventParameters = Record<string, string | number | boolean>;

/** What Meta is told about the signed-in student; entries that are not known are left out. */
export interface MetaUserDetails {
  userId: string;
  firstName?: string;
  lastName?: string;
  phone?: string;
  country?: string;
  email?: string;
}

export interface MetaEventsDiagnostics {
  available: boolean;
  appId: string | null;
  clientTokenPresent: boolean;
  sdkInitialized: boolean;
  initState: string;
  autoLogAppEventsEnabled: boolean;
  advertiserIDCollectionEnabled: boolean;
  advertiserTrackingEnabled: boolean | null;
  anonymousId: string | null;
  advertiserId: string | null;
  userId: string | null;
  userData: string | null;
  startupAttStatus: string | null;
  startupIdentityCleared: boolean | null;
}

export interface TikTokEventsDiagnostics {
  available: boolean;
  initialized: boolean;
  initState: string;
  initError: string | null;
  appId: string | null;
  ttAppId: string | null;
  accessTokenPresent: boolean;
  skAdNetworkDisabled: boolean | null;
}

export interface InstallReferrerDetails {
  installReferrer: string;
  referrerClickTimestampSeconds: number;
  installBeginTimestampSeconds: number;
}

/** The app's own native module around the Meta SDK. It reports what the SDK has to say. */
export interface MetaEventsModule {
  logEvent(name: string, parameters: EventParameters, eventId: string): void;
  setUserData?(details: MetaUserDetails): void;
  clearUserData?(): void;
  flush?(): void;
  setAdvertiserTrackingEnabled?(enabled: boolean): void;
  getDiagnostics(): Partial<MetaEventsDiagnostics>;
}

/** The app's own native module around the TikTok SDK. */
export interface TikTokEventsModule {
  trackEvent(name: string, parameters: EventParameters, eventId: string): void;
  getDiagnostics(): Partial<TikTokEventsDiagnostics>;
}

/** The app's own native module that reads where the install came from. */
export interface InstallAttributionModule {
  getInstallReferrer(): Promise<InstallReferrerDetails>;
}
