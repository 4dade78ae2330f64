import {
  type EventParameters,
  findMetaEvents,
  hasMarketingModule,
  type MetaEventsDiagnostics,
  type MetaEventsModule,
  type MetaUserDetails,
} from '@/platform/marketingEvents';

const MISSING: MetaEventsDiagnostics = {
  available: false,
  appId: null,
  clientTokenPresent: false,
  sdkInitialized: false,
  initState: 'skipped_no_credentials',
  autoLogAppEventsEnabled: false,
  advertiserIDCollectionEnabled: false,
  advertiserTrackingEnabled: null,
  anonymousId: null,
  advertiserId: null,
  userId: null,
  userData: null,
  startupAttStatus: null,
  startupIdentityCleared: null,
};

let found: MetaEventsModule | null | undefined;

const findModule = () => {
  if (found === undefined) found = findMetaEvents();
  return found;
};

/** The partner's trouble is never the app's. False when no module took the call. */
const guarded = (call: (module: MetaEventsModule) => void): boolean => {
  try {
    const module = findModule();
    if (module) call(module);
    return module !== null;
  } catch {
    return false;
  }
};

export const logEvent = (name: string, parameters: EventParameters, eventId: string) =>
  guarded((module) => module.logEvent(name, parameters, eventId));

export const setUserData = (details: MetaUserDetails) =>
  guarded((module) => module.setUserData?.(details));

export const clearUserData = () => guarded((module) => module.clearUserData?.());

export const flush = () => guarded((module) => module.flush?.());

export const setAdvertiserTrackingEnabled = (enabled: boolean) =>
  findModule()?.setAdvertiserTrackingEnabled?.(enabled);

export async function getDiagnostics(): Promise<MetaEventsDiagnostics> {
  const module = findModule();
  if (!module) return { ...MISSING, available: hasMarketingModule('MetaEvents') };
  try {
    return { ...MISSING, ...module.getDiagnostics() };
  } catch {
    return MISSING;
  }
}
