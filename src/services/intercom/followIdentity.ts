import { onlineManager } from '@tanstack/react-query';
import { isAppInBackground } from '@/platform/lifecycle';
import { onNotificationPermissionGranted } from '@/services/notifications/permissionBus';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';
import { endTogether } from '@/utils/signal';
import type { IntercomIdentity } from './attributes';
import { createIdentifyRetry } from './identifyRetry';
import { syncIntercomPushToken } from './pushToken';
import {
  getIntercomSignOutEpoch,
  IDENTIFY_ABANDON_MS,
  resyncIntercomSession,
  syncIntercomIdentity,
} from './session';

const RETRY_DELAYS_MS = [5000, 10_000, 20_000];
const MAX_ATTEMPTS = 10;

/** The messenger's connection survives shorter outages. */
const MIN_OUTAGE_MS = 5000;
const RESYNC_SPACING_MS = 60_000;
const MAX_RESYNCS = 5;

const warn = (message: string) => Logger.warn(`[useIntercomIdentity] ${message}`);

const isActive = () => !isAppInBackground();

/** Keeps the messenger's user in step with one identity; returns what ends it. */
export function followIdentity(identity: IntercomIdentity): () => void {
  const epoch = getIntercomSignOutEpoch();
  let isDisposed = false;
  let lastResult: boolean | null = null;
  let lastNumber = 0;
  let current: number | null = null;
  let startedAt = 0;
  let isRetryWanted = false;

  const isSyncing = () => current !== null && Date.now() - startedAt < IDENTIFY_ABANDON_MS;

  const retry = createIdentifyRetry({
    run: () => {
      if (isSyncing()) isRetryWanted = true;
      else sync();
    },
    isActive,
    delaysMs: RETRY_DELAYS_MS,
    maxAttempts: MAX_ATTEMPTS,
    stallMs: IDENTIFY_ABANDON_MS,
    log: warn,
  });

  async function sync(start: typeof resyncIntercomSession = syncIntercomIdentity): Promise<void> {
    lastNumber += 1;
    const number = lastNumber;
    if (!isSyncing()) {
      startedAt = Date.now();
      retry.onStart();
    }
    current = number;
    const succeeded = await start(identity, epoch);
    if (isDisposed) return;
    if (current === number) {
      current = null;
      lastResult = succeeded;
      retry.onSettled(succeeded);
      const isRetryDue = isRetryWanted && !succeeded;
      isRetryWanted = false;
      if (isRetryDue) sync();
    }
    if (succeeded) syncIntercomPushToken();
  }

  let resyncCount = 0;
  let lastResyncAt = Number.NEGATIVE_INFINITY;
  /** Length of an outage that ended in the background; the return to the app deals with it. */
  let rememberedOutage: number | null = null;

  const resyncAfter = (outageMs: number) => {
    rememberedOutage = null;
    if (Date.now() - lastResyncAt < RESYNC_SPACING_MS) return;
    if (resyncCount >= MAX_RESYNCS) {
      warn('re-sync cap reached');
      return;
    }
    resyncCount += 1;
    lastResyncAt = Date.now();
    warn(`re-sync after reconnect (offline ${Math.round(outageMs / 1000)}s)`);
    sync(resyncIntercomSession);
  };

  let offlineSince = onlineManager.isOnline() ? null : Date.now();

  const onOnlineChange = (isOnline: boolean) => {
    if (!isOnline) {
      offlineSince = Date.now();
      return;
    }
    const outage = offlineSince === null ? 0 : Date.now() - offlineSince;
    offlineSince = null;
    if (lastResult === false) retry.onReconnect();
    if (!lastResult || outage < MIN_OUTAGE_MS) return;
    if (isActive()) resyncAfter(outage);
    else rememberedOutage = outage;
  };

  const onForeground = () => {
    retry.onForeground();
    resyncCount = 0;
    // First, because the plain sync below joins whatever runs.
    if (rememberedOutage !== null && onlineManager.isOnline()) resyncAfter(rememberedOutage);
    sync();
  };

  const unsubscribe = endTogether(
    subscribeForegroundEdge(onForeground),
    onNotificationPermissionGranted(() => {
      retry.onForeground();
      sync();
    }),
    onlineManager.subscribe(onOnlineChange),
  );
  sync();

  return () => {
    isDisposed = true;
    unsubscribe();
    retry.dispose();
  };
}
