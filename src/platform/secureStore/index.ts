import { getItem, setItem } from 'expo-secure-store';
import type { SecureStore } from './types';

export const secureStore: SecureStore | null = {
  read: (name) => getItem(name) ?? null,
  write: (name, secret) => setItem(name, secret),
};
