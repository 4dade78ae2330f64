import type { Query, QueryClient, QueryFunctionContext, QueryKey } from '@tanstack/react-query';
import { experimental_createQueryPersister } from '@tanstack/react-query-persist-client';
import { AppState } from 'react-native';
import { requestIdle } from '@/platform/idle';
import { Logger } from '@/utils/logger';
import { messageCache } from '@/utils/storage/stores';
import { getSessionEpoch } from './sessionEpoch';

export const MESSAGE_PERSISTER_PREFIX = 'vyo-msg';
export const MESSAGE_CACHE_MAX_AGE = 30 * 24 * 60 * 60 * 1000;
export const MESSAGE_CACHE_BUSTER = 'v4-conv-pages';
const MESSAGE_CACHE_MAX_ENTRIES = 100;
const MAINTENANCE_IDLE_TIMEOUT_MS = 10_000;

export const msgCacheStorage = {
  getItem: messageCache.getItem,
  setItem: messageCache.setItem,
  removeItem: messageCache.removeItem,
  entries: (): Array<[key: string, text: string]> =>
    messageCache.keys().map((key) => [key, messageCache.getItem(key) ?? '']),
};

export const readMessageCacheEntry = messageCache.getItem;
export const removeMessageCacheEntry = messageCache.removeItem;

const persister = experimental_createQueryPersister({
  storage: msgCacheStorage,
  prefix: MESSAGE_PERSISTER_PREFIX,
  maxAge: MESSAGE_CACHE_MAX_AGE,
  buster: MESSAGE_CACHE_BUSTER,
  refetchOnRestore: false,
});

/**
 * The library's own function, but that it has written the thread when it returns: a session that
 * ends right after finds nothing under way that would still reach the device.
 */
async function persistQuery({ state, queryKey, queryHash }: Query): Promise<void> {
  const entry = { state, queryKey, queryHash, buster: MESSAGE_CACHE_BUSTER };
  msgCacheStorage.setItem(`${MESSAGE_PERSISTER_PREFIX}-${queryHash}`, JSON.stringify(entry));
}

async function persistQueryByKey(queryKey: QueryKey, queryClient: QueryClient): Promise<void> {
  const query = queryClient.getQueryCache().find({ queryKey });
  if (query) await persistQuery(query);
}

/** The library's own function, but that a thread read for an ended session is never written. */
async function persisterFn<T, TQueryKey extends QueryKey>(
  queryFn: (context: QueryFunctionContext<TQueryKey>) => T | Promise<T>,
  context: QueryFunctionContext<TQueryKey>,
  query: Query,
): Promise<T> {
  const epoch = getSessionEpoch();
  if (query.state.data === undefined) {
    const restored = await persister.retrieveQuery<T>(query.queryHash, ({ state }) => {
      query.setState({ dataUpdatedAt: state.dataUpdatedAt, errorUpdatedAt: state.errorUpdatedAt });
    });
    if (restored !== undefined) return restored;
  }
  const data = await queryFn(context);
  // The query takes the data over only after this function has settled.
  setTimeout(() => {
    if (getSessionEpoch() === epoch) void persistQuery(query);
  }, 0);
  return data;
}

/** Keeps each message thread on the device under a key of its own. */
export const messagePersister = { ...persister, persisterFn, persistQuery, persistQueryByKey };

const AGE_STAMP = /"dataUpdatedAt":(\d+)/;

/** Keeps the `max` newest entries and gives the number removed. Searches the texts: parsing is slow. */
export function capMessageCache(max: number = MESSAGE_CACHE_MAX_ENTRIES): number {
  const keys = messageCache.keys().filter((key) => key.startsWith(MESSAGE_PERSISTER_PREFIX));
  const excess = keys.length - max;
  if (excess <= 0) return 0;
  const oldestFirst = keys
    .map((key) => ({
      key,
      stamp: Number(AGE_STAMP.exec(messageCache.getItem(key) ?? '')?.[1] ?? 0),
    }))
    .sort((a, b) => a.stamp - b.stamp);
  for (const { key } of oldestFirst.slice(0, excess)) messageCache.removeItem(key);
  return excess;
}

async function runMessageCacheMaintenance(): Promise<void> {
  try {
    await messagePersister.persisterGc();
  } catch (error) {
    Logger.error('Message cache GC failed:', error);
  }
  try {
    capMessageCache();
  } catch (error) {
    Logger.error('Message cache cap failed:', error);
  }
}

let isMaintenanceScheduled = false;

/** Arranges maintenance when the app is first idle and on every move to the background. */
export function scheduleMessageCacheMaintenance(): () => void {
  if (isMaintenanceScheduled) return () => {};
  isMaintenanceScheduled = true;
  const cancelIdle = requestIdle(
    () => void runMessageCacheMaintenance(),
    MAINTENANCE_IDLE_TIMEOUT_MS,
  );
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') void runMessageCacheMaintenance();
  });
  return () => {
    cancelIdle();
    subscription.remove();
    isMaintenanceScheduled = false;
  };
}
