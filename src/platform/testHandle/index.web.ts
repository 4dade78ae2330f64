import { isProductionRelease } from '@/platform/buildIdentity';
import type { RegisterTestHandle, TestFunctions } from './types';

export type { TestFunctions } from './types';

declare global {
  interface Window {
    tovrin?: Record<string, TestFunctions>;
  }
}

function define(name: string, property: PropertyDescriptor) {
  if (isProductionRelease) return;
  window.tovrin ??= {};
  Object.defineProperty(window.tovrin, name, { ...property, configurable: true, enumerable: true });
}

export const registerTestHandle: RegisterTestHandle = (name, functions) =>
  define(name, { value: functions });

/** For a module that registers itself when it runs, which it does when a test first asks for it. */
export const registerTestHandleOnDemand = (name: string, load: () => unknown) =>
  define(name, {
    get() {
      load();
      return window.tovrin && Object.getOwnPropertyDescriptor(window.tovrin, name)?.value;
    },
  });
