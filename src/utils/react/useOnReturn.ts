import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { useSyncedRef } from './useSyncedRef';

/** Calls back whenever the student comes back to the screen, not when it opens. */
export function useOnReturn(callback: () => void): void {
  const latest = useSyncedRef(callback);
  const hasBeenFocused = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (hasBeenFocused.current) latest.current();
      hasBeenFocused.current = true;
    }, [latest]),
  );
}
