import { openEncryptedKeyValueStore } from '.';

type Opened = { id: string; encryptionKey?: string; encryptionType?: string };

const mockOpened: Opened[] = [];
const mockEncrypted: string[] = [];
const mockDeleted: string[] = [];
let mockFileIsBroken = false;
const mockSecrets = new Map<string, string>();
let mockSecretsFail = false;
let mockNothingIsKept = false;

jest.mock('react-native-mmkv', () => ({
  createMMKV: (options: Opened) => {
    mockOpened.push(options);
    const encrypt = (key: string) => {
      if (mockFileIsBroken) throw new Error('Failed to encrypt');
      mockEncrypted.push(key);
    };
    return { encrypt };
  },
  existsMMKV: (id: string) => mockOpened.some((opened) => opened.id === id),
  deleteMMKV: (id: string) => mockDeleted.push(id),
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
      if (mockNothingIsKept) throw new Error('Could not be written');
      mockSecrets.set(name, secret);
    },
  };
});

beforeEach(() => {
  mockOpened.length = 0;
  mockEncrypted.length = 0;
  mockSecrets.clear();
  mockDeleted.length = 0;
  mockSecretsFail = false;
  mockNothingIsKept = false;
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

it('leaves key and file as they are while the key store does not answer', () => {
  openEncryptedKeyValueStore('app-storage');
  const [key] = mockEncrypted;

  mockSecretsFail = true;
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened[1]?.id).not.toBe('app-storage');
  expect(mockEncrypted).toHaveLength(1);

  mockSecretsFail = false;
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened[2]).toMatchObject({ id: 'app-storage', encryptionKey: key });
  expect(mockDeleted).toEqual([mockOpened[1]?.id]);
});

it('never encrypts with a key that the next launch will not find', () => {
  mockNothingIsKept = true;
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened).toEqual([{ id: 'app-storage' }]);
  expect(mockEncrypted).toHaveLength(0);
});

it('keeps no key for a file that could not be encrypted', () => {
  mockFileIsBroken = true;
  expect(openEncryptedKeyValueStore('app-storage')).toBeDefined();
  openEncryptedKeyValueStore('app-storage');
  expect(mockOpened.every(({ encryptionKey }) => encryptionKey === undefined)).toBe(true);
});
