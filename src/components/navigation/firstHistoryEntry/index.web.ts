import type { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { runAfterIdle } from '@/utils/runAfterIdle';

/**
 * The router notes the browser's first history entry before the screens are there, and would build
 * all of them anew when the student comes back to it. So it notes the entry once more.
 */
export function useFirstHistoryEntry(
  container: ReturnType<typeof useNavigationContainerRef>,
): void {
  useEffect(() => {
    const { cancel } = runAfterIdle(() => {
      const state = container.current?.getRootState();
      if (state) container.current?.resetRoot({ ...state });
    });
    return cancel;
  }, [container]);
}
