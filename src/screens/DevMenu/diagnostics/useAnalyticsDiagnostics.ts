import { useSyncExternalStore } from 'react';
import { readIngestConfig } from '@/services/analytics/ingestConfig';
import {
  type AnalyticsQueueSnapshot,
  clearAnalyticsQueue,
  flushAnalyticsQueue,
  getAnalyticsQueueSnapshot,
  subscribeToAnalyticsQueue,
} from '@/services/analytics/queue';

let last: AnalyticsQueueSnapshot | undefined;

/** The same object for as long as the queue stays as it is. */
function getStableQueueSnapshot(): AnalyticsQueueSnapshot {
  const next = getAnalyticsQueueSnapshot();
  const isSame =
    last?.depth === next.depth &&
    last.oldestQueuedAt === next.oldestQueuedAt &&
    last.activity === next.activity;
  if (!last || !isSame) last = next;
  return last;
}

/** The last part of the key is a secret. */
const publicPartOf = (writeKey: string) => writeKey.split('-').slice(0, 3).join('-');

/** What the app's own analytics have sent and where to, and what still waits. */
export function useAnalyticsDiagnostics() {
  const queue = useSyncExternalStore(subscribeToAnalyticsQueue, getStableQueueSnapshot);
  const config = readIngestConfig();
  return {
    ...queue,
    endpoint: config?.url ?? null,
    writeKeyPrefix: config && publicPartOf(config.writeKey),
    flush: () => void flushAnalyticsQueue(),
    clear: clearAnalyticsQueue,
  };
}
