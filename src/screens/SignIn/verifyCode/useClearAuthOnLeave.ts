import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useSyncedRef } from '@/hooks/useSyncedRef';

interface ScreenEvents {
  addListener: (event: 'beforeRemove', listener: () => void) => () => void;
}

/**
 * Ends a half-made session when its screen goes away, by whatever means. Returns the disarm
 * function for ways out that take the session along; it holds until `isArmed` changes.
 */
export function useClearAuthOnLeave(isArmed: boolean, clear: () => unknown): () => void {
  const navigation = useNavigation<ScreenEvents>();
  const latestClear = useSyncedRef(clear);
  const armed = useRef(false);

  useEffect(() => {
    armed.current = isArmed;
  }, [isArmed]);

  useEffect(() => {
    const unsubscribe = navigation.addListener('beforeRemove', () => {
      if (!armed.current) return;
      armed.current = false;
      latestClear.current();
    });
    // The removal may be reported only while the screen is being taken down.
    return () => queueMicrotask(unsubscribe);
  }, [navigation, latestClear]);

  return () => {
    armed.current = false;
  };
}
