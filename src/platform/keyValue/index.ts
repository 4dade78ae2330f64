import { getRandomBytes } from 'expo-crypto';
import { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, getItem, setItem } from 'expo-secure-store';
import { createMMKV, deleteMMKV, existsMMKV } from 'react-native-mmkv';
import type { KeyValueStore } from './types';

export type { KeyValueStore } from './types';

const KEY_ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';
/** What AES-256 takes, in bytes; every character of the alphabet is one byte. */
const KEY_LENGTH = 32;
const NO_KEY = '';

export function openKeyValueStore(name: string): KeyValueStore {
  return createMMKV({ id: name });
}

/**
 * Opens a store whose file is encrypted with a key kept in the system key store.
 *
 * Without a key the file is opened as it lies there: one written in the clear is encrypted in place
 * and keeps its content, one whose key is lost reads as empty. Where the system keeps no key, the
 * file stays in the clear, in the app's own folder: the student stays signed in.
 *
 * A key store that does not answer says nothing about the key: the next start may find it. Another
 * file, in the clear, serves until then.
 */
export function openEncryptedKeyValueStore(name: string): KeyValueStore {
  const keyName = `${name}-key`;
  const substitute = `${name}-without-key`;
  let knownKey: string | null;
  try {
    knownKey = readKey(keyName);
  } catch {
    return createMMKV({ id: substitute });
  }
  if (existsMMKV(substitute)) deleteMMKV(substitute);
  if (knownKey) {
    return createMMKV({ id: name, encryptionKey: knownKey, encryptionType: 'AES-256' });
  }
  const store = createMMKV({ id: name });
  const key = createKey();
  // A file encrypted with a key that was not kept would be lost to the next launch.
  if (!keepKey(keyName, key)) return store;
  try {
    store.encrypt(key, 'AES-256');
  } catch {
    keepKey(keyName, NO_KEY);
  }
  return store;
}

function keepKey(keyName: string, key: string): boolean {
  try {
    // A push may start the app on a locked iPhone.
    setItem(keyName, key, { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });
    return true;
  } catch {
    return false;
  }
}

function readKey(keyName: string): string | null {
  const key = getItem(keyName);
  return key?.length === KEY_LENGTH ? key : null;
}

function createKey(): string {
  return Array.from(getRandomBytes(KEY_LENGTH), (byte) => KEY_ALPHABET.charAt(byte & 63)).join('');
}
