import type { EventParameters } from '@/platform/marketingEvents';

/** What features hand over with an event; each partner takes what it can carry. */
export type EventProperties = Record<string, unknown>;

const MAX_PARAMETERS = 25;
const MAX_TEXT_LENGTH = 100;

/** The parameters every partner accepts: the first 25 plain values, long texts cut. */
export function coerce(properties: EventProperties = {}): EventParameters {
  const taken: EventParameters = {};
  let count = 0;
  for (const [name, value] of Object.entries(properties)) {
    if (count === MAX_PARAMETERS) break;
    if (typeof value === 'string') taken[name] = value.slice(0, MAX_TEXT_LENGTH);
    else if (typeof value === 'boolean' || Number.isFinite(value)) taken[name] = value as number;
    else continue;
    count += 1;
  }
  return taken;
}

/** Meta has no booleans. */
export const forMeta = (properties?: EventProperties): EventParameters =>
  Object.fromEntries(
    Object.entries(coerce(properties)).map(([name, value]) => [
      name,
      typeof value === 'boolean' ? String(value) : value,
    ]),
  );
