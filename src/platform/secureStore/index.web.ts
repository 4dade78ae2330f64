import type { SecureStore } from './types';

/** A browser offers pages no store for secrets. */
export const secureStore: SecureStore | null = null;
