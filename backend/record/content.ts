import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dayInTurkey, inTurkey } from './countryTime';

const isMediaFile = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w-]+\/[\w-]+\.(svg|webp|mp4|pdf|docx)$/.test(value);

const isNumberIn = <Name extends string>(
  value: unknown,
  name: Name,
): value is Record<Name, number> =>
  typeof value === 'object' &&
  value !== null &&
  typeof Object.getOwnPropertyDescriptor(value, name)?.value === 'number';

/**
 * Reads a file of `content/`. Pictures and documents are named by their place in `media/`, and
 * times are relative, so that the record is always of today:
 * - `{ days, minutes }`: so long ago;
 * - `{ day, time }`: that hour in Turkey, so many days from today; without `time` the date alone.
 *
 * `startsOn` is for appointments: their times fall on a whole number of so many minutes, and are
 * written by the clock of Turkey.
 */
export function readContent<T>(name: string, { startsOn }: { startsOn?: number } = {}): T {
  const now = Date.now();
  const instantOf = (minutesAgo: number) => {
    const instant = now - minutesAgo * 60_000;
    if (!startsOn) return new Date(instant).toISOString();
    const step = startsOn * 60_000;
    return inTurkey(Math.round(instant / step) * step);
  };

  return JSON.parse(readFileSync(join(__dirname, '..', 'content', name), 'utf8'), (_, value) => {
    if (isNumberIn(value, 'days') && isNumberIn(value, 'minutes')) {
      return instantOf(value.days * 1440 + value.minutes);
    }
    if (isNumberIn(value, 'day')) {
      const date = dayInTurkey(value.day, now);
      return 'time' in value ? `${date}T${value.time}:00+03:00` : date;
    }
    return isMediaFile(value) ? `/files/media/${value}` : value;
  });
}
