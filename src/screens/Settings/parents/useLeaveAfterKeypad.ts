import { useCallback, useEffect, useRef } from 'react';
import { KeyboardController } from 'react-native-keyboard-controller';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';

const KEYPAD_WAIT_MS = 600;

/**
 * Navigates once the keyboard has closed, as the screen beneath would else be laid out around it,
 * but never waits long. Only the last of several calls counts, and none once the screen has gone.
 */
export function useLeaveAfterKeypad(): (navigate: () => void) => void {
  const defer = useDeferredNavigation();
  const cancel = useRef(() => {});
  useEffect(() => () => cancel.current(), []);

  return useCallback(
    (navigate) => {
      cancel.current();
      let isWaiting = true;
      const leave = () => {
        if (!isWaiting) return;
        cancel.current();
        defer(navigate);
      };
      const timer = setTimeout(leave, KEYPAD_WAIT_MS);
      cancel.current = () => {
        isWaiting = false;
        clearTimeout(timer);
      };
      void KeyboardController.dismiss().then(leave);
    },
    [defer],
  );
}
