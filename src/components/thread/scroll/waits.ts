import { isKeyboardMoving, type ThreadKeyboard } from '../threadKeyboard';

/** Holds one action back for a time; a new one takes the old one's place. */
export function createTimer() {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  return {
    cancel,
    start(ms: number, action: () => void) {
      cancel();
      timer = setTimeout(action, ms);
    },
  };
}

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
