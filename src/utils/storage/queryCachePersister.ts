import type { PersistedClient, Persister } from '@tanstack/react-query-persist-client';
import { requestIdle } from '@/platform/idle';
import { Logger } from '@/utils/logger';
import { appStorage, QUERY_CACHE_KEY } from './stores';

const WRITE_DELAY_MS = 2000;
const IDLE_TIMEOUT_MS = 1000;

let pending: PersistedClient | undefined;
let cancelScheduledWrite: (() => void) | undefined;

/** Drops a write that has not happened yet. */
export function cancelQueryCacheWrite(): void {
  cancelScheduledWrite?.();
  cancelScheduledWrite = undefined;
  pending = undefined;
}

function flush(): void {
  cancelScheduledWrite = undefined;
  const record = pending;
  pending = undefined;
  if (!record) return;
  let text: string;
  try {
    text = JSON.stringify(record);
  } catch (error) {
    Logger.error('Failed to serialize client for persistence:', error);
    return;
  }
  appStorage.setItem(QUERY_CACHE_KEY, text);
}

function scheduleWrite(): void {
  const timer = setTimeout(() => {
    cancelScheduledWrite = requestIdle(flush, IDLE_TIMEOUT_MS);
  }, WRITE_DELAY_MS);
  cancelScheduledWrite = () => clearTimeout(timer);
}

/** Keeps the server-state cache on the device as one text. */
export const queryCachePersister: Persister = {
  persistClient: async (record) => {
    pending = record;
    if (!cancelScheduledWrite) scheduleWrite();
  },
  restoreClient: async () => {
    const text = appStorage.getItem(QUERY_CACHE_KEY);
    if (!text) return undefined;
    try {
      return JSON.parse(text);
    } catch (error) {
      Logger.error('Failed to parse client for persistence:', error);
      return undefined;
    }
  },
  removeClient: async () => {
    cancelQueryCacheWrite();
    appStorage.removeItem(QUERY_CACHE_KEY);
  },
};
