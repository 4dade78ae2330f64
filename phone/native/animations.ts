import { performance } from 'node:perf_hooks';
import type { Area } from './area';

/**
 * Animations have a runtime of their own on a phone. Here nothing is copied to any, and the library
 * counts as under component tests: it moves things in the script's runtime.
 */
export const animations: Area = ({ realm }) => {
  const copy = () => ({});
  const worklets = new Proxy(Object.create(null), {
    get: (_target, name) => (typeof name === 'string' ? copy : undefined),
  });
  Object.assign(realm.globals, {
    jest: {},
    __workletsModuleProxy: worklets,
    __customSerializationRegistry: [{ determine: () => true, pack: () => null }],
    _getAnimationTimestamp: () => performance.now(),
  });
  return {};
};
