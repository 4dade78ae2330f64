/** Loads a picture into the device's cache, unless it is there. Rejects when it can't be loaded. */
export type CacheImage = (address: string, cacheKey: string | undefined) => Promise<void>;
