import { CancelledError, type QueryCache, type QueryCacheNotifyEvent } from '@tanstack/react-query';
import { getSessionEpoch } from '@/api/sessionEpoch';
import { createSignal } from '@/utils/signal';
import { onboardingKeys } from './configService';

/** How far this launch has come with reading a configuration. */
export type LaunchReadState = 'requested' | 'success' | 'error';

const entries = new Map<string, LaunchReadState>();
const signal = createSignal();
let entriesEpoch = getSessionEpoch();

/** A new session has read nothing yet. */
function forgetEndedSession(): void {
  if (entriesEpoch === getSessionEpoch()) return;
  entriesEpoch = getSessionEpoch();
  entries.clear();
}

export function readLaunchConfigLedger(queryHash: string): LaunchReadState | undefined {
  forgetEndedSession();
  return entries.get(queryHash);
}

function writeLaunchConfigLedger(queryHash: string, state: LaunchReadState | null): void {
  forgetEndedSession();
  const current = entries.get(queryHash);
  if (state === 'requested' && current) return;
  if (state === 'error' && current === 'success') return;
  if (state === (current ?? null)) return;
  if (state === null) entries.delete(queryHash);
  else entries.set(queryHash, state);
  signal.notify();
}

export const subscribeToLaunchConfigLedger = signal.subscribe;

const [, CONFIG_KEY_PART] = onboardingKeys.authenticatedConfigs();

function recordRead(event: QueryCacheNotifyEvent): void {
  if (event.type !== 'updated' || event.query.queryKey[1] !== CONFIG_KEY_PART) return;
  const { action, query } = event;
  if (action.type === 'fetch') {
    writeLaunchConfigLedger(query.queryHash, 'requested');
  } else if (action.type === 'success' && !action.manual) {
    writeLaunchConfigLedger(query.queryHash, 'success');
  } else if (action.type === 'error' && !(action.error instanceof CancelledError)) {
    writeLaunchConfigLedger(query.queryHash, 'error');
  }
}

let recorder: { cache: QueryCache; stop: () => void } | undefined;
let hostCount = 0;

/** Notes the reads of a cache while at least one host needs them. Gives the host's stop function. */
export function recordLaunchConfigReads(cache: QueryCache): () => void {
  if (recorder?.cache !== cache) {
    recorder?.stop();
    recorder = { cache, stop: cache.subscribe(recordRead) };
  }
  hostCount += 1;
  return () => {
    hostCount -= 1;
    if (hostCount > 0) return;
    recorder?.stop();
    recorder = undefined;
  };
}
