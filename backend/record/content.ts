import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const isAge = (value: unknown): value is { days: number; minutes: number } =>
  typeof value === 'object' && value !== null && 'days' in value && 'minutes' in value;

const isMediaFile = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w-]+\/[\w-]+\.(svg|mp4)$/.test(value);

/**
 * Reads a file of `content/`. Times in it are ages, so that the record is always of today, and
 * pictures are named by their place in `media/`.
 */
export function readContent<T>(name: string): T {
  const now = Date.now();
  return JSON.parse(readFileSync(join(__dirname, '..', 'content', name), 'utf8'), (_, value) => {
    if (isAge(value)) {
      return new Date(now - (value.days * 1440 + value.minutes) * 60_000).toISOString();
    }
    return isMediaFile(value) ? `/files/media/${value}` : value;
  });
}
