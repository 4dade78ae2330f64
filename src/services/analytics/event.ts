import { generateUUID } from '@/utils/uuid';
import type { AnalyticsContext } from './context';
import type { AnalyticsIdentity } from './identity';

export type EventBody =
  { type: 'track'; event: string; properties?: object } | { type: 'identify'; traits: object };

/** One event as the ingest takes it; it carries who, where and when, so it can be sent any time. */
export type IngestEvent = {
  timestamp: string;
  integrations: Record<string, never>;
  userId?: string;
  anonymousId: string;
  context: AnalyticsContext;
  messageId: string;
  writeKey: string;
} & EventBody;

const newMessageId = () => `qz-rn-${generateUUID()}`;

interface EventParts {
  timestamp: string;
  identity: AnalyticsIdentity;
  context: AnalyticsContext;
  writeKey: string;
  body: EventBody;
}

export const buildEvent = ({
  timestamp,
  identity,
  context,
  writeKey,
  body,
}: EventParts): IngestEvent => ({
  timestamp,
  integrations: {},
  userId: identity.userId,
  anonymousId: identity.anonymousId,
  context,
  messageId: newMessageId(),
  writeKey,
  ...body,
});
