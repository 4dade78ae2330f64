import { isSignedOut } from '@/api/session/sessionState';
import { loadSdk } from '@/platform/attribution';
import { useCampaignIntentStore } from '@/services/links/campaignIntentStore';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { useInviteCodeStore } from '@/services/links/inviteCodeStore';
import { type CampaignLink, parseCampaignLink } from '@/services/notifications/pushPayload';
import { Logger } from '@/utils/logger';
import { isAirbridgeReady } from './client';
import { isAirbridgeLink } from './linkDomains';

/** Keeps an invite's code for signing up. False when somebody is signed in already. */
function holdInviteCode(code: string): boolean {
  if (!isSignedOut()) return false;
  useInviteCodeStore.getState().hold(code);
  return true;
}

/** Where a campaign link leads; null for an invite whose code is now held for signing up. */
export function takeCampaignLink(link: CampaignLink): RouteDestination | null {
  if (link.kind === 'route') return link.destination;
  return holdInviteCode(link.code) ? null : HOME_DESTINATION;
}

export function receiveCampaignLink(link: string): void {
  const campaign = parseCampaignLink(link);
  if (!campaign && !isAirbridgeLink(link)) return;
  const destination = campaign ? takeCampaignLink(campaign) : HOME_DESTINATION;
  if (destination) useCampaignIntentStore.getState().park(destination, { durable: true });
}

let isStarted = false;

/** Runs once per process: an SDK that is missing at the start does not appear later. */
export async function startCampaignLinkListener(): Promise<void> {
  if (isStarted) return;
  isStarted = true;
  try {
    if (await isAirbridgeReady()) loadSdk()?.setOnDeeplinkReceived(receiveCampaignLink);
  } catch (error) {
    Logger.warn('[Airbridge] deep-link listener registration failed', error);
  }
}
