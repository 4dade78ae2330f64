import type { UseUserDefaults } from './types';

/** Only iOS has such a store. */
export const useUserDefaults: UseUserDefaults = () => null;
