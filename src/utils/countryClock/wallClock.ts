const WALL_CLOCK = /^(\d{4})-(\d{2})-(\d{2})[Tt ](\d{2}):(\d{2})(?::(\d{2}))?/;
const OFFSET = /(?:[Zz]|([+-])(\d{2}):?(\d{2}))$/;
const INSTANT = new RegExp(`${WALL_CLOCK.source}(?:\\.\\d+)?${OFFSET.source}`);

type Fields = [year: number, month: number, day: number, h: number, m: number, s: number];

function readFields(text: string): Fields | null {
  const match = WALL_CLOCK.exec(text);
  if (!match) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = match
    .slice(1)
    .map((digits) => Number(digits ?? 0));
  return [year, month - 1, day, hour, minute, second];
}

/**
 * The time as it is written, as a date of the device: its fields are those of the country's clock,
 * its instant means nothing. Whatever offset follows in the text is not applied.
 */
export function parseCountryWallClock(text: string | null | undefined): Date | null {
  const fields = readFields(text ?? '');
  return fields && new Date(...fields);
}

/** Minutes east of UTC that a complete date-time names; null when it names none. */
export function parseOffsetMinutes(text: string): number | null {
  if (!INSTANT.test(text)) return null;
  const [, sign, hours, minutes] = OFFSET.exec(text) ?? [];
  if (!sign) return 0;
  return (sign === '-' ? -1 : 1) * (Number(hours) * 60 + Number(minutes));
}

/** The offset as the text writes it. */
export const offsetSuffix = (text: string): string => OFFSET.exec(text)?.[0] ?? '';

/** From the text's own fields: not every engine reads an offset without a colon. */
export function instantOf(text: string): Date | null {
  const fields = readFields(text);
  const offset = parseOffsetMinutes(text);
  return fields && offset !== null ? new Date(Date.UTC(...fields) - offset * 60_000) : null;
}

const zoneFormats = new Map<string, Intl.DateTimeFormat | null>();

/** Null for a zone that the platform doesn't know. Making a formatter is slow, so it is kept. */
function zoneFormat(zone: string): Intl.DateTimeFormat | null {
  const known = zoneFormats.get(zone);
  if (known !== undefined) return known;
  let made: Intl.DateTimeFormat | null = null;
  try {
    made = new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
  } catch {
    // The server may name a zone that this phone has never heard of.
  }
  zoneFormats.set(zone, made);
  return made;
}

function zoneFields(zone: string | null | undefined, instant: Date): Fields | null {
  const parts = zone ? zoneFormat(zone)?.formatToParts(instant) : undefined;
  if (!parts) return null;
  const field = (type: Intl.DateTimeFormatPartTypes) =>
    Number(parts.find((part) => part.type === type)?.value);
  const fields: Fields = [
    field('year'),
    field('month') - 1,
    field('day'),
    field('hour') % 24,
    field('minute'),
    field('second'),
  ];
  return fields.every(Number.isFinite) ? fields : null;
}

/** What the clocks of a zone show at an instant; null for an unknown zone. */
export function zoneWallClock(zone: string | null | undefined, instant: Date): Date | null {
  const fields = zoneFields(zone, instant);
  return fields && new Date(...fields);
}

export function zoneOffsetMinutesAt(zone: string | null | undefined, instant: Date): number | null {
  const fields = zoneFields(zone, instant);
  if (!fields) return null;
  const wholeSecond = Math.floor(instant.getTime() / 1000) * 1000;
  return Math.round((Date.UTC(...fields) - wholeSecond) / 60_000);
}
