import {
  type KeyValueStore,
  openEncryptedKeyValueStore,
  openKeyValueStore,
} from '@/platform/keyValue';
import { windows } from '@/platform/keyValue/windows';
import { Logger } from '@/utils/logger';

/** Raised whenever a stored cache can no longer be read as written; older caches are then dropped. */
export const CACHE_VERSION = 'v4-conv-pages';
const CACHE_VERSION_KEY = 'cache-version';

export const QUERY_CACHE_KEY = 'query-cache';

const APP_STORE = 'app-storage';
const appStore = openEncryptedKeyValueStore(APP_STORE);
const messageStore = openKeyValueStore('msg-cache');
const conversationStore = openKeyValueStore('conv-cache');

if (appStore.getString(CACHE_VERSION_KEY) !== CACHE_VERSION) {
  appStore.remove(QUERY_CACHE_KEY);
  messageStore.clearAll();
  conversationStore.clearAll();
  write(appStore, CACHE_VERSION_KEY, CACHE_VERSION);
}

/**
 * A store can be full: a browser gives all of them together about 5 MB. The message cache, which the
 * server can always fill again, then makes room for what is being written.
 */
function write(store: KeyValueStore, key: string, text: string): void {
  try {
    store.set(key, text);
  } catch {
    messageStore.clearAll();
    try {
      store.set(key, text);
    } catch (error) {
      Logger.error(`Storage write failed for "${key}":`, error);
    }
  }
}

export type TextStorage = {
  getItem: (key: string) => string | null;
  setItem: (key: string, text: string) => void;
  removeItem: (key: string) => void;
};

type TextStore = TextStorage & { keys: () => string[]; clear: () => void };

function asTextStore(store: KeyValueStore): TextStore {
  return {
    getItem: (key) => store.getString(key) ?? null,
    setItem: (key, text) => write(store, key, text),
    removeItem: (key) => {
      store.remove(key);
    },
    keys: () => store.getAllKeys(),
    clear: () => store.clearAll(),
  };
}

/** Persisted stores, markers and the server-state cache. Never emptied as a whole. */
export const appStorage: TextStorage = asTextStore(appStore);

/** Calls back when another window of the app has written or removed a text of `appStorage`. */
export const onWrittenElsewhere = (key: string, takeUp: () => void): void =>
  windows.follow(APP_STORE, key, takeUp);

/** Has a text of `appStorage` taken up now, should another window have written it. */
export const catchUpWith = (key: string): void => windows.catchUp(APP_STORE, key);

export const messageCache = asTextStore(messageStore);
export const conversationCache = asTextStore(conversationStore);

const STUDENT_KEYS = 'student-keys';

function readStudentKeys(): Set<string> {
  try {
    const keys: unknown = JSON.parse(appStorage.getItem(STUDENT_KEYS) ?? '[]');
    return new Set(Array.isArray(keys) ? keys.map(String) : []);
  } catch {
    return new Set();
  }
}

let studentKeys: Set<string> | undefined;

function noteStudentKeys(keys: Iterable<string>): void {
  studentKeys = new Set([...readStudentKeys(), ...keys]);
  appStorage.setItem(STUDENT_KEYS, JSON.stringify([...studentKeys]));
}

// Two windows that begin a session together may each miss what the other notes.
onWrittenElsewhere(STUDENT_KEYS, () => {
  const noted = readStudentKeys();
  const missing = [...(studentKeys ?? [])].filter((key) => !noted.has(key));
  if (missing.length > 0) noteStudentKeys(missing);
});

/**
 * For whatever belongs to the signed-in student. The device remembers which records those are, so
 * all of them go with the session, also those that this run of the app has never read.
 */
export const studentStorage: TextStorage = {
  ...appStorage,
  setItem: (key, text) => {
    if (!studentKeys?.has(key)) noteStudentKeys([key]);
    appStorage.setItem(key, text);
  },
};

export function clearStudentStorage(): void {
  // Another window may have removed the list, and this one have written a record since.
  for (const key of [...readStudentKeys(), ...(studentKeys ?? [])]) appStorage.removeItem(key);
  appStorage.removeItem(STUDENT_KEYS);
  studentKeys = undefined;
}
