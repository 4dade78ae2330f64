import { scheduleOnRN } from 'react-native-worklets';

/** How the dimmed background of a dialog looks while it opens (progress 0 to 1) or closes. */
export function dialogBackdropStyle(progress: number) {
  'worklet';
  return { opacity: progress };
}

export function dialogPanelStyle(progress: number) {
  'worklet';
  return { opacity: progress, transform: [{ scale: 0.9 + 0.1 * progress }] };
}

/** Takes a dialog off the screen, unless it was opened again while it faded out. */
export function dialogFadeOutDone(finished: boolean | undefined, leave: () => void) {
  'worklet';
  if (finished) scheduleOnRN(leave);
}

/** Keeps a step's content clear of the keyboard. */
export function flowContentPaddingStyle(bottomInset: number, keyboardHeight: number) {
  'worklet';
  return { paddingBottom: Math.max(bottomInset, keyboardHeight) };
}
