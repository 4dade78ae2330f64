import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback, useRef } from 'react';

/**
 * Runs a callback at once while the screen is focused, and else when it is so again: what a sheet
 * has led to would otherwise happen beneath the sheet. Of several only the last; none once the
 * screen has gone.
 */
export function useWhenFocused(): (run: () => void) => void {
  const navigation = useNavigation();
  const waiting = useRef<() => void>(undefined);

  useFocusEffect(
    useCallback(() => {
      const run = waiting.current;
      waiting.current = undefined;
      run?.();
    }, []),
  );

  return useCallback(
    (run) => {
      if (navigation.isFocused()) run();
      else waiting.current = run;
    },
    [navigation],
  );
}
