import type { MMKV } from 'react-native-mmkv';

/** One named store of texts under text keys. `set` throws when the text can't be written. */
export type KeyValueStore = Pick<MMKV, 'getString' | 'set' | 'remove' | 'getAllKeys' | 'clearAll'>;

/** The windows of the app that share one set of stores. */
export type Windows = {
  /** There may be more than one. */
  canBeSeveral: boolean;
  /** Calls back when another window has written or removed the text. */
  follow(store: string, key: string, takeUp: () => void): void;
  /** Has the text taken up now, should another window have written it. */
  catchUp(store: string, key: string): void;
  /** Another window has had this one start anew: it writes nothing any more. */
  isOutdated(): boolean;
  /** Is called when this window starts anew, and may write for the last time. */
  beforeRestart(tidyUp: () => void): void;
  /** Has every other window start anew from what is stored: none of what it holds is true any more. */
  restartOthers(): void;
};
