import type { MMKV } from 'react-native-mmkv';

/** One named store of texts under text keys. `set` throws when the text can't be written. */
export type KeyValueStore = Pick<MMKV, 'getString' | 'set' | 'remove' | 'getAllKeys' | 'clearAll'>;
