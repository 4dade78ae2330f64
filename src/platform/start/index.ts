import type { Addresses } from './types';

/** Starts the app. The phone wants its root registered before the first script has ended. */
export const startApp = (load: () => void, _addresses: Addresses) => load();
