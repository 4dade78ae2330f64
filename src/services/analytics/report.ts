import { metaCustom } from '@/services/marketing/adapters';
import { buildAnalyticsContext } from './context';
import { buildEvent } from './event';
import {
  type AnalyticsIdentity,
  currentUserId,
  getAnonymousId,
  snapshotIdentity,
} from './identity';
import { readIngestConfig } from './ingestConfig';
import { enqueueAnalyticsEvent } from './queue';

/**
 * Records what happened: "Subject Happened", with flat snake_case properties.
 * Never throws and never makes its caller wait.
 */
export function reportTrack(
  event: string,
  properties?: Record<string, unknown>,
  timestamp = new Date().toISOString(),
  identity?: AnalyticsIdentity,
): void {
  metaCustom(event, properties);
  try {
    const config = readIngestConfig();
    if (!config) return;
    enqueueAnalyticsEvent(
      buildEvent({
        timestamp,
        identity: identity ?? snapshotIdentity(),
        context: buildAnalyticsContext(),
        writeKey: config.writeKey,
        body: { type: 'track', event, properties },
      }),
    );
  } catch {
    // An event is never worth a failure.
  }
}

/** Tells the ingest who uses this installation from now on; `anonymous` for nobody known. */
export function reportIdentify(traits: object, { anonymous = false } = {}): void {
  try {
    const config = readIngestConfig();
    if (!config) return;
    enqueueAnalyticsEvent(
      buildEvent({
        timestamp: new Date().toISOString(),
        identity: {
          anonymousId: getAnonymousId(),
          userId: anonymous ? undefined : currentUserId(),
        },
        context: buildAnalyticsContext(),
        writeKey: config.writeKey,
        body: { type: 'identify', traits },
      }),
    );
  } catch {
    // An event is never worth a failure.
  }
}
