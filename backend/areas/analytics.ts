import { getDotPath, is, literal, looseObject, safeParse } from 'valibot';
import { text } from '../answers';
import type { Area } from '../world';

const fields = { timestamp: text, anonymousId: text, messageId: text, writeKey: text, type: text };
const anyEvent = looseObject(fields);
const tracked = looseObject({ ...fields, event: text });
const isTracked = (event: unknown) => is(looseObject({ type: literal('track') }), event);

/** Takes one analytics event per request. The request log keeps them in order. */
export const analytics: Area = (api) => {
  api.post('/api/ingest', async (c) => {
    const event: unknown = await c.req.json().catch(() => undefined);
    const { success, issues = [] } = safeParse(isTracked(event) ? tracked : anyEvent, event);
    const errors = issues.map((issue) => `${getDotPath(issue) ?? 'the event'} is missing`);
    return c.json(success ? { success } : { success, errors });
  });
};
