import { record, text } from '../answers';
import type { Area } from '../world';

function errorsOf(event: unknown): string[] {
  if (!record(event)) return ['the event is not an object'];
  const required = ['timestamp', 'anonymousId', 'messageId', 'writeKey', 'type'];
  if (event.type === 'track') required.push('event');
  return required.filter((name) => !text(event[name])).map((name) => `${name} is missing`);
}

/** Takes one analytics event per request. The request log keeps them in order. */
export const analytics: Area = (api) => {
  api.post('/api/ingest', async (c) => {
    const errors = errorsOf(await c.req.json().catch(() => undefined));
    return c.json(errors.length ? { success: false, errors } : { success: true });
  });
};
