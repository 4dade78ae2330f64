import { useSyncExternalStore } from 'react';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { cacheImage } from '@/platform/imageCache';
import { imageCacheKey } from '@/utils/imageCacheKey';
import { Logger } from '@/utils/logger';
import { createSignal } from '@/utils/signal';

/** How far a picture is on its way into the cache. */
export type WarmStatus = 'pending' | 'done' | 'failed';

/** More at once only take the line from the pictures that the student sees. */
const LOADS_AT_ONCE = 3;

const statuses = new Map<string, WarmStatus>();
const changed = createSignal<string>();
/** Reserved while a thread is drawn, not started yet. */
const claimed = new Set<string>();
const queue: (() => Promise<void>)[] = [];
let running = 0;

onSessionEnd('picture prefetch', () => {
  statuses.clear();
  claimed.clear();
  queue.length = 0;
});

export const warmId = (url: string): string => imageCacheKey(url) ?? url;

export const warmStatusOf = (url: string): WarmStatus | undefined => statuses.get(warmId(url));

export function subscribeWarm(url: string, listener: () => void): () => void {
  const id = warmId(url);
  return changed.subscribe((changedId) => {
    if (changedId === id) listener();
  });
}

function setStatus(id: string, status: WarmStatus) {
  if (statuses.get(id) === status) return;
  statuses.set(id, status);
  changed.notify(id);
}

/** The latest first: it belongs to the thread that the student has opened last. */
async function runQueue(): Promise<void> {
  if (running >= LOADS_AT_ONCE) return;
  const next = queue.pop();
  if (!next) return;
  running += 1;
  await next();
  running -= 1;
  void runQueue();
}

/** Views that are drawn in the same pass wait for the prefetch instead of loading the picture too. */
export function claimImages(urls: readonly string[]): void {
  for (const url of urls) {
    const id = warmId(url);
    if (!url || statuses.has(id)) continue;
    statuses.set(id, 'pending');
    claimed.add(id);
  }
}

/** Loads, in this order, what nobody has started and what has failed before, but nothing in `started`. */
export function warmImages(urls: readonly string[], started: Set<string>): void {
  const loads: (() => Promise<void>)[] = [];
  for (const url of urls) {
    const id = warmId(url);
    const isDue = claimed.delete(id) || statuses.get(id) === 'failed';
    if (!url || !isDue || started.has(id)) continue;
    started.add(id);
    setStatus(id, 'pending');
    loads.push(async () => {
      try {
        await cacheImage(url, imageCacheKey(url));
        setStatus(id, 'done');
      } catch (error) {
        Logger.log('[useGalleryImagePrefetch] warm failed', { image: id, error: String(error) });
        setStatus(id, 'failed');
      }
    });
  }
  queue.push(...loads.reverse());
  for (let place = 0; place < LOADS_AT_ONCE; place += 1) void runQueue();
}

export function useWarmStatus(url: string): WarmStatus | undefined {
  return useSyncExternalStore(
    (listener) => (url ? subscribeWarm(url, listener) : () => {}),
    () => (url ? warmStatusOf(url) : undefined),
  );
}
