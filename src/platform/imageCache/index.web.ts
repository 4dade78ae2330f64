import type { CacheImage } from './types';

/** The browser keeps what its pages have loaded, by the whole address. */
export const cacheImage: CacheImage = (address) => {
  const image = new window.Image();
  image.src = address;
  return image.decode();
};
