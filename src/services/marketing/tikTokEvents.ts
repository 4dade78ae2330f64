import {
  type EventParameters,
  findTikTokEvents,
  hasMarketingModule,
  type TikTokEventsDiagnostics,
  type TikTokEventsModule,
} from '@/platform/marketingEvents';
import { messageOf } from '@/utils/messageOf';

const MISSING: TikTokEventsDiagnostics = {
  available: false,
  initialized: false,
  initState: 'skipped_no_credentials',
  initError: null,
  appId: null,
  ttAppId: null,
  accessTokenPresent: false,
  skAdNetworkDisabled: null,
};

let found: TikTokEventsModule | null | undefined;

const findModule = () => {
  if (found === undefined) found = findTikTokEvents();
  return found;
};

export function trackEvent(name: string, parameters: EventParameters, eventId: string): void {
  try {
    findModule()?.trackEvent(name, parameters, eventId);
  } catch {
    // The partner's trouble is never the app's.
  }
}

export async function getDiagnostics(): Promise<TikTokEventsDiagnostics> {
  const module = findModule();
  if (!module) return { ...MISSING, available: hasMarketingModule('TikTokEvents') };
  try {
    return { ...MISSING, ...module.getDiagnostics() };
  } catch (error) {
    return {
      ...MISSING,
      available: true,
      initState: 'failed',
      initError: messageOf(error),
    };
  }
}
