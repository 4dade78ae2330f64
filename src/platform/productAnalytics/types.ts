export interface AnalyticsConsent {
  analytics_storage: boolean;
  ad_storage: boolean;
  ad_user_data: boolean;
  ad_personalization: boolean;
}

/** The operations of Firebase Analytics that the app uses. */
export interface ProductAnalytics {
  logEvent(name: string, parameters: Record<string, string | number | boolean>): Promise<void>;
  setUserId(userId: string | null): Promise<void>;
  setUserProperty(name: string, value: string | null): Promise<void>;
  setConsent(consent: AnalyticsConsent): Promise<void>;
}

/** Firebase Analytics, or null when this build has none. */
export type LoadProductAnalytics = () => ProductAnalytics | null;
