import { useEffect, useState } from 'react';
import { claimImages, warmImages } from './imageWarmth';

/** Loads a thread's pictures before they are scrolled to, newest first and each once. */
export function useGalleryImagePrefetch(urls: readonly string[]): void {
  const [started] = useState(() => new Set<string>());
  claimImages(urls);
  useEffect(() => warmImages([...urls].reverse(), started), [urls, started]);
}
