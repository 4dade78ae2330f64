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
  getDiagnostics: () => ({
    available: true,
    sdkInitialized: true,
    initState: 'initialized',
    userId: userDetails?.userId ?? null,
    userData: userDetails && JSON.stringify(userDetails),
  }),
};

const tikTokEvents: TikTokEventsModule = {
  trackEvent: (name, parameters, eventId) => tiktok.record('trackEvent', name, parameters, eventId),
  getDiagnostics: () => ({ available: true, initialized: true, initState: 'initialized' }),
};

registerTestHandle('marketing', { metaCalls: meta.calls, tiktokCalls: tiktok.calls });

export const findMetaEvents = (): MetaEventsModule | null => metaEvents;
export const findTikTokEvents = (): TikTokEventsModule | null => tikTokEvents;
export const hasMarketingModule = () => true;
/** No store has installed a page. */
export const findInstallAttribution = (): InstallAttributionModule | null => null;
