import { createHash, randomBytes, randomUUID } from 'node:crypto';
import type { Area } from './area';

/** Key-value stores, the key store, and chance. */
export const storage: Area = ({ storage: { keys } }) => ({
  expo: {
    ExpoSecureStore: {
      getValueWithKeySync: (key: string) => keys.get(key) ?? null,
      setValueWithKeySync: (value: string, key: string) => {
        keys.set(key, value);
      },
    },
    ExpoCrypto: {
      getRandomBytes: (count: number) => new Uint8Array(randomBytes(count)),
      randomUUID: () => randomUUID(),
      digestStringAsync: async (_algorithm: string, text: string) =>
        createHash('sha256').update(text).digest('hex'),
    },
  },
});
