import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type {
  InstallAttributionModule,
  MetaEventsModule,
  MetaUserDetails,
  TikTokEventsModule,
} from './types';

export type * from './types';

const meta = createRecorder();
const tiktok = createRecorder();
let userDetails: MetaUserDetails | null = null;

const metaEvents: MetaEventsModule = {
  logEvent: (name, parameters, eventId) => meta.record('logEvent', name, parameters, eventId),
  setUserData(details) {
    userDetails = details;
    meta.record('setUserData', details);
  },
  clearUserData() {
    userDetails = null;
    meta.record('clearUserData');
  },
  flush: () => meta.record('flush'),
  setAdvertiserTrackingEnabled: (enabled) => meta.record('setAdvertiserTrackingEnabled', enabled),
  getDiagnostics: () => ({
    available: true,
    appId: null,
    clientTokenPresent: false,
    sdkInitialized: true,
    initState: 'initialized',
    autoLogAppEventsEnabled: false,
    advertiserIDCollectionEnabled: false,
    advertiserTrackingEnabled: null,
    anonymousId: null,
    advertiserId: null,
    userId: userDetails?.userId ?? null,
    userData: userDetails && JSON.stringify(userDetails),
    startupAttStatus: null,
    startupIdentityCleared: null,
  }),
};

const tikTokEvents: TikTokEventsModule = {
  trackEvent: (name, parameters, eventId) => tiktok.record('trackEvent', name, parameters, eventId),
  getDiagnostics: () => ({
    available: true,
    initialized: true,
    initState: 'initialized',
    initError: null,
    appId: null,
    ttAppId: null,
    accessTokenPresent: false,
    skAdNetworkDisabled: null,
  }),
};

const installAttribution: InstallAttributionModule = {
  getInstallReferrer: async () => ({
    installReferrer: 'utm_source=google-play&utm_medium=organic',
    referrerClickTimestampSeconds: 0,
    installBeginTimestampSeconds: 0,
  }),
};

registerTestHandle('marketing', { metaCalls: meta.calls, tiktokCalls: tiktok.calls });

export const findMetaEvents = (): MetaEventsModule | null => metaEvents;
export const findTikTokEvents = (): TikTokEventsModule | null => tikTokEvents;
export const findInstallAttribution = (): InstallAttributionModule | null => installAttribution;
