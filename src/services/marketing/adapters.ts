import { loadProductAnalytics, type ProductAnalytics } from '@/platform/productAnalytics';
import { Logger } from '@/utils/logger';
import { generateUUID } from '@/utils/uuid';
import { logEvent } from './metaEvents';
import { coerce, type EventProperties, forMeta } from './parameters';
import { trackEvent } from './tikTokEvents';

const META_CUSTOM_NAME = /^[A-Za-z0-9][A-Za-z0-9 _-]{0,39}$/;
const FIREBASE_NAME = /^[A-Za-z][A-Za-z0-9_]{0,39}$/;

const COUNTRY_PROPERTY = 'tovrin_country';

/** False when the event went nowhere. */
export function metaStandard(name: string, parameters?: EventProperties): boolean {
  try {
    return logEvent(name, forMeta(parameters), generateUUID());
  } catch (error) {
    Logger.warn(`[Marketing] meta ${name} failed`, error);
    return false;
  }
}

/** Events outside Meta's rule for names are not for Meta. */
export function metaCustom(name: string, parameters?: EventProperties): void {
  if (META_CUSTOM_NAME.test(name)) metaStandard(name, parameters);
}

export function tiktok(name: string, parameters?: EventProperties): void {
  try {
    trackEvent(name, coerce(parameters), generateUUID());
  } catch (error) {
    Logger.warn(`[Marketing] tiktok ${name} failed`, error);
  }
}

/**
 * Runs the calls without making anybody wait; any failure, now or later, becomes a warning. False
 * when there is no Firebase to call.
 */
function withFirebase(
  calls: (analytics: ProductAnalytics) => Promise<unknown>,
  warning: string,
): boolean {
  const analytics = loadProductAnalytics();
  if (!analytics) return false;
  const run = async () => calls(analytics);
  run().catch((error) => Logger.warn(warning, error));
  return true;
}

/** False when the event went nowhere. */
export function firebase(name: string, parameters?: EventProperties): boolean {
  if (!FIREBASE_NAME.test(name)) {
    Logger.warn(`[Marketing] firebase ${name} skipped: invalid event name`);
    return false;
  }
  return withFirebase(
    (analytics) => analytics.logEvent(name, coerce(parameters)),
    `[Marketing] firebase ${name} failed`,
  );
}

export function firebaseIdentity(userId: string | null, countryIso?: string): void {
  withFirebase(async (analytics) => {
    const calls = [analytics.setUserId(userId)];
    if (countryIso) calls.push(analytics.setUserProperty(COUNTRY_PROPERTY, countryIso));
    else if (userId === null) calls.push(analytics.setUserProperty(COUNTRY_PROPERTY, null));
    await Promise.all(calls);
  }, '[Marketing] firebase identity failed');
}

export function syncFirebaseConsent(granted: boolean): void {
  withFirebase(
    (analytics) =>
      analytics.setConsent({
        analytics_storage: true,
        ad_storage: granted,
        ad_user_data: granted,
        ad_personalization: granted,
      }),
    '[Marketing] firebase consent failed',
  );
}
