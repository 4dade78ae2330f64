import { useFocusEffect, useNavigation } from 'expo-router';
import { type RefObject, useCallback } from 'react';
import { Keyboard } from 'react-native';

interface StackEvents {
  addListener: (
    event: 'transitionStart',
    listener: (event: { data?: { closing?: boolean } }) => void,
  ) => () => void;
}

/**
 * Puts the keyboard focus into a field whenever its screen comes to the front, and takes the
 * keyboard away when the screen is left.
 */
export function useFocusWithTransition(
  input: RefObject<{ focus: () => void } | null>,
  enabled = true,
): void {
  const navigation = useNavigation<StackEvents>();

  useFocusEffect(
    useCallback(() => {
      if (!enabled) return undefined;
      const focus = () => input.current?.focus();
      const frame = requestAnimationFrame(focus);
      // The system may drop a focus that is given while the screen is still sliding in.
      const unsubscribe = navigation.addListener('transitionStart', ({ data }) => {
        if (!data?.closing) focus();
      });
      return () => {
        cancelAnimationFrame(frame);
        unsubscribe();
        Keyboard.dismiss();
      };
    }, [enabled, input, navigation]),
  );
}
