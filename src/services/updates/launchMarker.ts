import { openKeyValueStore } from '@/platform/keyValue';
import { readLaunchLink } from '@/platform/launchLink';
import { linkPath } from '@/services/links/linkPath';

const PROCESSED_KEY_PREFIX = 'ota-processed:';
const PROCESSED_TTL_MS = 120_000;

const markers = openKeyValueStore('ota-links');

export function isProcessedFlagFresh(stored: string | undefined, now: number): boolean {
  const age = now - Number(stored ?? 0);
  return age >= 0 && age < PROCESSED_TTL_MS;
}

/** The channel that a link to the developer menu asks for. */
function channelOf(link: string): string | null {
  const { pathname, searchParams } = new URL(linkPath(link), 'file:');
  return pathname.includes('load-ota') ? searchParams.get('channel') : null;
}

/**
 * After a reload the app finds the link that once started it again. The marker says that it has been
 * followed, or it would undo whatever the reload was for. Never rejects.
 */
export async function markLaunchLink(): Promise<void> {
  try {
    const link = await readLaunchLink();
    const channel = link && channelOf(link);
    if (channel) markers.set(PROCESSED_KEY_PREFIX + channel, String(Date.now()));
  } catch {
    // Then the link is followed once more.
  }
}

/** Whether the link to this channel was followed before the reload. Holds for one question only. */
export function takeLaunchMarker(channel: string): boolean {
  const key = PROCESSED_KEY_PREFIX + channel;
  const stored = markers.getString(key);
  markers.remove(key);
  return isProcessedFlagFresh(stored, Date.now());
}
