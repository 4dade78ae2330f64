import type { Windows } from './types';

/** On a phone the app is one process, which alone writes its stores. */
export const windows: Windows = {
  canBeSeveral: false,
  follow: () => {},
  catchUp: () => {},
  isOutdated: () => false,
  beforeRestart: () => {},
  restartOthers: () => {},
};
