/** The values that other code of the phone keeps under these keys; null where it keeps none so. */
export type UseUserDefaults = (...keys: string[]) => unknown[] | null;
