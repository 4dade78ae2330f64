import { metaCustom } from '@/services/marketing/adapters';
import { buildAnalyticsContext } from './context';
import { buildEvent, type EventBody } from './event';
import { type AnalyticsIdentity, getAnonymousId, snapshotIdentity } from './identity';
import { readIngestConfig } from './ingestConfig';
import { enqueueAnalyticsEvent } from './queue';

function record(
  body: EventBody,
  readIdentity: () => AnalyticsIdentity,
  timestamp = new Date().toISOString(),
): void {
  try {
    const config = readIngestConfig();
    if (!config) return;
    enqueueAnalyticsEvent(
      buildEvent({
        timestamp,
        identity: readIdentity(),
        context: buildAnalyticsContext(),
        writeKey: config.writeKey,
        body,
      }),
    );
  } catch {
    // An event is never worth a failure.
  }
}

/**
 * Records what happened: "Subject Happened", with flat snake_case properties.
 * Never throws and never makes its caller wait.
 */
export function reportTrack(
  event: string,
  properties?: Record<string, unknown>,
  timestamp?: string,
  identity?: AnalyticsIdentity,
): void {
  metaCustom(event, properties);
  record({ type: 'track', event, properties }, () => identity ?? snapshotIdentity(), timestamp);
}

/** Tells the ingest who uses this installation from now on; `anonymous` for nobody known. */
export function reportIdentify(traits: object, { anonymous = false } = {}): void {
  record({ type: 'identify', traits }, () =>
    anonymous ? { anonymousId: getAnonymousId() } : snapshotIdentity(),
  );
}
