import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader';

/** Tells a screen reader that what it was said to wait for has come. */
export function useAnnounceWhenLoaded(isLoading: boolean, message: string | null): void {
  const wasLoading = useRef(isLoading);
  useEffect(() => {
    if (wasLoading.current && !isLoading && message) announce(message);
    wasLoading.current = isLoading;
  }, [isLoading, message]);
}
