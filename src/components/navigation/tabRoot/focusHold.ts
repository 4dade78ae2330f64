import { NavigationContext } from 'expo-router/react-navigation';
import { use, useCallback, useState, useSyncExternalStore } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** True while the screen is focused, and for anything drawn outside of a navigator. */
export function useFocusedOrDetached(): boolean {
  const navigation = use(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const stop = [
        navigation?.addListener('focus', listener),
        navigation?.addListener('blur', listener),
      ];
      return () => {
        for (const unsubscribe of stop) unsubscribe?.();
      };
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}

/** The value as it was when the screen last had the focus, so that nothing moves under a sheet. */
export function useHeldWhileBlurred<Value>(value: Value): Value {
  const isFocused = useFocusedOrDetached();
  const [held, setHeld] = useState(value);
  if (isFocused && !Object.is(held, value)) setHeld(value);
  return isFocused ? value : held;
}

/** Keeps scroll content in place when the system changes the top inset while a sheet covers it. */
export function useSheetInsetCompensation(): { top: number } {
  const { top } = useSafeAreaInsets();
  return { top: useHeldWhileBlurred(top) - top };
}
