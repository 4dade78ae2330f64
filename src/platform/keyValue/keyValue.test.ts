import { openEncryptedKeyValueStore } from '.';

type Opened = { id: string; encryptionKey?: string; encryptionType?: string };

const mockOpened: Opened[] = [];
const mockEncrypted: string[] = [];
let mockFileIsBroken = false;
const mockSecrets = new Map<string, string>();
let mockSecretsFail = false;

jest.mock('react-native-mmkv', () => ({
  createMMKV: (options: Opened) => {
    mockOpened.push(options);
    const encrypt = (key: string) => {
      if (mockFileIsBroken) throw new Error('Failed to encrypt');
      mockEncrypted.push(key);
    };
    return { encrypt };
  },
}));

jest.mock('expo-crypto', () => ({
  getRandomBytes: (count: number) => Uint8Array.from({ length: count }, (_, index) => index * 7),
}));

jest.mock('expo-secure-store', () => {
  const guard = () => {
    if (mockSecretsFail) throw new Error('Key store is broken');
  };
  return {
    getItem: (name: string) => {
      guard();
      return mockSecrets.get(name) ?? null;
    },
    setItem: (name: string, secret: string) => {
      guard();
      mockSecrets.set(name, secret);
    },
  };
});

beforeEach(() => {
  mockOpened.length = 0;
  mockEncrypted.length = 0;
  mockSecrets.clear();
  mockSecretsFail = false;
  mockFileIsBroken = false;
});

it('encrypts a plain store in place and opens it with the kept key from then on', () => {
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened).toEqual([{ id: 'app-storage' }]);
  const [key] = mockEncrypted;
  expect(key).toMatch(/^[\w-]{32}$/);
  expect([...mockSecrets.values()]).toEqual([key]);

  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened[1]).toEqual({
    id: 'app-storage',
    encryptionKey: key,
    encryptionType: 'AES-256',
  });
  expect(mockEncrypted).toHaveLength(1);
});

it('never encrypts with a key that the next launch will not find', () => {
  mockSecretsFail = true;
  expect(openEncryptedKeyValueStore('app-storage')).toBeDefined();
  expect(mockEncrypted).toHaveLength(0);
});

it('keeps no key for a file that could not be encrypted', () => {
  mockFileIsBroken = true;
  expect(openEncryptedKeyValueStore('app-storage')).toBeDefined();
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened.every(({ encryptionKey }) => encryptionKey === undefined)).toBe(true);
});
