import { useSyncExternalStore } from 'react';
import { device } from '@/platform/device';
import { readLaunchLink } from '@/platform/launchLink';
import { registerTestHandle } from '@/platform/testHandle';
import { CHANNEL_KEY, OTA_BASE_URL } from './service';
import type { RunningBundle, UpdateLogEntry, UpdateRuntime } from './types';

export * from './service';
export type * from './types';

/** A page always runs the one bundle that it was built with; this is the one it passes for. */
type Bundle = { id: string; extra: { channel: string; originalUpdateId: string } };
type Answer = Bundle | { directive: string } | { reason: string };

/** What a phone keeps over a restart of the app, and a page for as long as its tab is open. */
interface Kept {
  /** Null is the bundle installed with the app. */
  running: Bundle | null;
  /** Waits for the next start. */
  downloaded?: Bundle | null;
  /** The channel that the build asks for. */
  buildChannel: string | null;
  address: { url: string; headers: Record<string, string> } | null;
  parameters: Record<string, string>;
}

const KEY = 'update-runtime';
const asInstalled: Kept = { running: null, buildChannel: null, address: null, parameters: {} };

let kept: Kept = { ...asInstalled, ...JSON.parse(sessionStorage.getItem(KEY) ?? '{}') };
const listeners = new Set<() => void>();

function keep(change: Partial<Kept>) {
  kept = { ...kept, ...change };
  sessionStorage.setItem(KEY, JSON.stringify(kept));
  for (const listener of listeners) listener();
}

if (kept.downloaded !== undefined) keep({ running: kept.downloaded, downloaded: undefined });

const { running } = kept;
const requestChannel = kept.address?.headers[CHANNEL_KEY] ?? kept.buildChannel;

export const runningBundle: RunningBundle = {
  isEnabled: true,
  updateId: running?.id ?? null,
  isEmbedded: running === null,
  runtimeVersion: device.appVersion,
  requestChannel,
  channel: running?.extra.channel ?? null,
  originalUpdateId: running?.extra.originalUpdateId ?? null,
  isEmergencyLaunch: false,
  emergencyReason: null,
  launchDurationMs: performance.now(),
};

const log: (UpdateLogEntry & { at: number })[] = [];
const note = (message: string, code?: string) => log.push({ at: Date.now(), message, code });

async function ask(): Promise<Answer> {
  const { address, parameters } = kept;
  const query = new URLSearchParams({
    runtime: runningBundle.runtimeVersion ?? '',
    ...(requestChannel && { [CHANNEL_KEY]: requestChannel }),
    ...parameters,
  });
  const answer = await fetch(address?.url ?? `${OTA_BASE_URL}/manifest?${query}`, {
    headers: address?.headers,
  });
  if (answer.ok) return answer.json();
  const message = `${answer.status} ${await answer.text()}`;
  note(message, 'UpdateServerUnreachable');
  throw new Error(message);
}

/** What the last check has found, to be downloaded. */
let found: Bundle | null | undefined;

export const updateRuntime: UpdateRuntime = {
  async check() {
    found = undefined;
    const answer = await ask();
    const nothing = { isAvailable: false, isRollBack: false };
    if ('reason' in answer) return { ...nothing, reason: answer.reason };
    if ('directive' in answer) {
      // With another address a phone forgets which bundle it was installed with.
      if (kept.address) return { ...nothing, reason: 'rollbackNoEmbeddedConfiguration' };
      found = null;
      return { isAvailable: false, isRollBack: true };
    }
    if (answer.id === running?.id) return { ...nothing, reason: 'noUpdateAvailableOnServer' };
    found = answer;
    return { isAvailable: true, isRollBack: false };
  },
  async fetch() {
    if (found === undefined) return { isNew: false, isRollBack: false, updateId: null };
    keep({ downloaded: found });
    note(`Downloaded ${found?.id ?? 'the way back'}`);
    return { isNew: found !== null, isRollBack: found === null, updateId: found?.id ?? null };
  },
  async reload() {
    location.replace((await readLaunchLink()) ?? '/');
  },
  async setParameter(key, value) {
    const { [key]: _, ...others } = kept.parameters;
    keep({ parameters: value === null ? others : { ...others, [key]: value } });
  },
  overrideAddress: (address) => keep({ address }),
  readLog: async (maxAgeMs) => log.filter(({ at }) => Date.now() - at <= maxAgeMs),
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

export const useIsUpdatePending = (): boolean =>
  useSyncExternalStore(subscribe, () => kept.downloaded !== undefined);

registerTestHandle('updates', {
  /** From the next start on, the page passes for a build that asks for this channel. */
  setBuildChannel: (buildChannel: string | null) => keep({ buildChannel }),
});
