import { isProductionRelease } from '@/utils/buildIdentity';
import type { RegisterTestHandle, TestFunctions } from './types';

export type { TestFunctions } from './types';

declare global {
  interface Window {
    tovrin?: Record<string, TestFunctions>;
  }
}

export const registerTestHandle: RegisterTestHandle = (name, functions) => {
  if (isProductionRelease) return;
  window.tovrin = { ...window.tovrin, [name]: functions };
};
