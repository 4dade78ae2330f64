import { isKeyboardMoving, type ThreadKeyboard } from '../threadKeyboard';

/** Holds one action back until the keyboard stands still; a new one takes the old one's place. */
export function createKeyboardWait(getKeyboard: () => ThreadKeyboard | undefined) {
  let unsubscribe: (() => void) | undefined;
  const cancel = () => {
    unsubscribe?.();
    unsubscribe = undefined;
  };
  return {
    cancel,
    run(action: () => void) {
      cancel();
      const keyboard = getKeyboard();
      if (!keyboard || !isKeyboardMoving(keyboard)) return action();
      unsubscribe = keyboard.onSettle(() => {
        cancel();
        action();
      });
    },
  };
}
