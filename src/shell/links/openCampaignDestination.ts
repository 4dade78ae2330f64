import type { RefObject } from 'react';
import { ApiError } from '@/api/ApiError';
import { getSessionEpoch } from '@/api/sessionEpoch';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { type CampaignIntent, useCampaignIntentStore } from '@/services/links/campaignIntentStore';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { Logger } from '@/utils/logger';
import { networkStatus } from '@/utils/networkStatus';
import { isNetworkError } from '@/utils/requestFailure';
import { showFailedBanner, showUnavailableBanner } from './campaignBanners';
import { gatesClear } from './linkGates';
import { openScreen } from './openScreen';
import { preflightFor, withPreflightBudget } from './preflight';

/** The segments of the route on screen. */
type CurrentRoute = Readonly<RefObject<readonly string[]>>;

const GONE_STATUSES = [403, 404, 410];

const isLearning = ({ pathname }: RouteDestination) => pathname.startsWith('/learning/');

const isContentUnavailable = (error: unknown) =>
  error instanceof ApiError && GONE_STATUSES.includes(error.status);

/** The server was not reached at all. One that is only slow counts as failing. */
const isTransportFailure = (error: unknown) =>
  isNetworkError(error) && !(error instanceof ApiError);

function newerLinkPending(): boolean {
  const { pending, pendingFromRetry } = useCampaignIntentStore.getState();
  return pending !== null && !pendingFromRetry;
}

function goHome({ current: [area, group] }: CurrentRoute): void {
  if (area !== '(app)' || group !== '(tabs)') openScreen(HOME_DESTINATION, 'Airbridge');
}

/** Tells the student, unless the link comes back by itself later. */
function settleFailure(intent: CampaignIntent, error: unknown): void {
  const { destination, durable, retried } = intent;
  if (isContentUnavailable(error)) {
    if (retried) {
      Logger.warn('[Airbridge] released retry no longer available', destination.pathname, error);
    } else {
      showUnavailableBanner();
    }
    return;
  }
  Logger.warn('[Airbridge] pre-flight could not complete', destination.pathname, error);
  const { isOnline } = networkStatus.getSnapshot();
  if (!durable && isLearning(destination) && isOnline && !isTransportFailure(error)) {
    showFailedBanner(destination);
  }
  useCampaignIntentStore.getState().defer(intent);
}

let latestRun = 0;

/** Takes the student to where a campaign link leads, if that still exists. */
export async function openCampaignDestination(
  intent: CampaignIntent,
  route: CurrentRoute,
): Promise<void> {
  latestRun += 1;
  const run = latestRun;
  const epoch = getSessionEpoch();
  const { destination, ...marks } = intent;

  const { appliedHasLearningPaths } = useTabConfigStore.getState();
  if (isLearning(destination) && appliedHasLearningPaths === false) {
    if (!intent.retried) goHome(route);
    return;
  }

  const preflight = preflightFor(destination);
  if (preflight) {
    try {
      await withPreflightBudget(preflight);
    } catch (error) {
      if (run !== latestRun || epoch !== getSessionEpoch() || newerLinkPending()) return;
      if (!intent.retried) goHome(route);
      return settleFailure(intent, error);
    }
    if (run !== latestRun) return;
    if (route.current[0] !== '(app)' || !gatesClear()) {
      if (!newerLinkPending()) useCampaignIntentStore.getState().park(destination, marks);
      return;
    }
  }
  openScreen(destination, 'Airbridge');
}
