import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useRef } from 'react';

/**
 * For what leads on to another screen: taken by the first of several presses, until the calling
 * screen comes to the front again. A way that has failed is given free by `release`.
 */
export function useOncePerFocus(): { take: () => boolean; release: () => void } {
  const isTaken = useRef(false);
  const release = useCallback(() => {
    isTaken.current = false;
  }, []);
  useFocusEffect(release);
  return useMemo(
    () => ({
      release,
      take: () => {
        if (isTaken.current) return false;
        isTaken.current = true;
        return true;
      },
    }),
    [release],
  );
}
