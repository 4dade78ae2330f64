import { performance } from 'node:perf_hooks';
import type { Callable } from '../realm';
import type { Area } from './area';

const isReadable = (name: string | symbol): name is string => typeof name === 'string';

/**
 * Animations have a runtime of their own on a phone. Without it the library draws in the script's,
 * as it does for component tests.
 */
export const engines: Area = ({ realm, storage: { stores } }) => {
  const createSerializable = () => ({});
  const worklets = new Proxy(Object.create(null), {
    get: (_target, name) => (isReadable(name) ? createSerializable : undefined),
  });

  Object.assign(realm.globals, {
    __workletsModuleProxy: worklets,
    __customSerializationRegistry: [{ determine: () => true, pack: () => null }],
    _getAnimationTimestamp: () => performance.now(),
    jest: {},
  });

  const openStore = ({ id }: { id: string }) => {
    const values = stores.get(id) ?? new Map<string, unknown>();
    stores.set(id, values);
    const read = (key: string) => values.get(key);
    return {
      getString: read,
      getNumber: read,
      getBoolean: read,
      set: (key: string, value: unknown) => {
        values.set(key, value);
      },
      remove: (key: string) => values.delete(key),
      contains: (key: string) => values.has(key),
      getAllKeys: () => [...values.keys()],
      clearAll: () => values.clear(),
      encrypt: () => {},
      checkContentChanged: () => {},
      addOnValueChangedListener: () => ({ remove: () => {} }),
    };
  };
  const hybridObjects: Record<string, object> = {
    MMKVFactory: { createMMKV: openStore, initializeMMKV: () => {} },
    MMKVPlatformContext: { getBaseDirectory: () => '/files' },
  };

  return {
    turbo: {
      NitroModules: {
        install: () => {
          const createHybridObject = (name: string) => hybridObjects[name] ?? {};
          const proxy = {
            createHybridObject,
            hasHybridObject: (name: string) => name in hybridObjects,
          };
          Object.assign(realm.globals, { NitroModulesProxy: realm.give(proxy) });
        },
      },
      NativeMicrotasksCxx: { queueMicrotask: (act: Callable) => queueMicrotask(() => act()) },
      NativeIdleCallbacksCxx: {
        requestIdleCallback: (act: Callable) =>
          setTimeout(() => act({ didTimeout: false, timeRemaining: () => 10 }), 5),
      },
    },
  };
};
