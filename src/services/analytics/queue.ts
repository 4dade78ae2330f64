import { networkStatus } from '@/utils/networkStatus';
import { createSignal } from '@/utils/signal';
import { appStorage } from '@/utils/storage';
import type { IngestEvent } from './event';
import { type IngestSendResult, sendEvent } from './sendEvent';

interface AnalyticsQueueEntry {
  event: IngestEvent;
  queuedAt: number;
}

export interface AnalyticsActivityEntry {
  label: string;
  at: number;
  result: IngestSendResult['result'] | 'queued';
  detail?: string;
}

export interface AnalyticsQueueSnapshot {
  depth: number;
  oldestQueuedAt: number | null;
  activity: readonly AnalyticsActivityEntry[];
}

const KEY = 'vyo-analytics-queue';
const MAX_ENTRIES = 200;
const MAX_AGE_MS = 7 * 24 * 60 * 60 * 1000;
const MAX_SENDS_PER_DRAIN = 200;
const MAX_ACTIVITY = 12;

const isEntry = (value: unknown): value is AnalyticsQueueEntry => {
  const event = (value as Partial<AnalyticsQueueEntry> | null)?.event;
  return typeof event?.messageId === 'string';
};

function parseQueue(text: string): readonly AnalyticsQueueEntry[] {
  try {
    const stored: unknown = JSON.parse(text);
    return Array.isArray(stored) ? stored.filter(isEntry) : [];
  } catch {
    return [];
  }
}

/** The stored text last seen, with what it holds: an unchanged queue isn't parsed again. */
let known: { text: string; entries: readonly AnalyticsQueueEntry[] } | null = null;

function readQueue(): readonly AnalyticsQueueEntry[] {
  try {
    const text = appStorage.getItem(KEY);
    if (text === null) return [];
    if (known?.text !== text) known = { text, entries: parseQueue(text) };
    return known.entries;
  } catch {
    return [];
  }
}

function writeQueue(entries: readonly AnalyticsQueueEntry[]): boolean {
  try {
    const text = JSON.stringify(entries);
    appStorage.setItem(KEY, text);
    known = { text, entries };
    return true;
  } catch {
    return false;
  }
}

let activity: readonly AnalyticsActivityEntry[] = [];
const changed = createSignal();
export const subscribeToAnalyticsQueue = changed.subscribe;

function logActivity(
  event: IngestEvent,
  at: number,
  { result, detail }: Pick<AnalyticsActivityEntry, 'result' | 'detail'>,
) {
  const label = event.type === 'track' ? event.event : 'identify';
  activity = [{ label, at, result, detail }, ...activity].slice(0, MAX_ACTIVITY);
  changed.notify();
}

/** False when the rest of the queue has to wait. */
async function sendQueued(event: IngestEvent): Promise<boolean> {
  const outcome = await sendEvent(event);
  if (outcome.result === 'retry') {
    logActivity(event, Date.now(), outcome);
    return false;
  }
  // Read again: the queue may have grown meanwhile.
  const rest = readQueue().filter((entry) => entry.event.messageId !== event.messageId);
  const isSaved = writeQueue(rest);
  logActivity(event, Date.now(), outcome);
  return isSaved;
}

let running: Promise<void> | null = null;

async function drain(): Promise<void> {
  try {
    if (!networkStatus.getSnapshot().isOnline) return;
    for (let sent = 0; sent < MAX_SENDS_PER_DRAIN; sent += 1) {
      const [oldest] = readQueue();
      if (!oldest || !(await sendQueued(oldest.event))) return;
    }
  } finally {
    // In the step that found the queue empty: an event that comes right after it starts the next.
    running = null;
  }
}

/** Sends what is queued, oldest first; joins a drain that already runs. */
export function flushAnalyticsQueue(): Promise<void> {
  running ??= Promise.resolve().then(drain);
  return running;
}

let isWatchingNetwork = false;

function drainWhenBackOnline() {
  if (isWatchingNetwork) return;
  isWatchingNetwork = true;
  let wasOnline = networkStatus.getSnapshot().isOnline;
  networkStatus.subscribe(() => {
    const { isOnline } = networkStatus.getSnapshot();
    if (isOnline && !wasOnline) flushAnalyticsQueue();
    wasOnline = isOnline;
  });
}

export function enqueueAnalyticsEvent(event: IngestEvent): void {
  drainWhenBackOnline();
  const queuedAt = Date.now();
  const kept = readQueue().filter((entry) => queuedAt - entry.queuedAt < MAX_AGE_MS);
  writeQueue([...kept, { event, queuedAt }].slice(-MAX_ENTRIES));
  logActivity(event, queuedAt, { result: 'queued' });
  flushAnalyticsQueue();
}

export function clearAnalyticsQueue(): void {
  try {
    appStorage.removeItem(KEY);
  } catch {
    // What can't be removed is sent at the next drain.
  }
  activity = [];
  changed.notify();
}

export const getAnalyticsQueueDepth = () => readQueue().length;

export const getAnalyticsQueueSnapshot = (): AnalyticsQueueSnapshot => {
  const entries = readQueue();
  return { depth: entries.length, oldestQueuedAt: entries[0]?.queuedAt ?? null, activity };
};
