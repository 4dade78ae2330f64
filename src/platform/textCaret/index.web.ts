import type { TextCaret } from './types';

export type { CaretAfterEdit } from './types';

export const caretAfter: TextCaret['caretAfter'] = ({ target, nativeEvent }) => {
  const { selectionEnd } = target as unknown as HTMLInputElement;
  const { inputType } = nativeEvent as unknown as InputEvent;
  return selectionEnd === null
    ? undefined
    : { position: selectionEnd, tookWhatFollowed: inputType === 'deleteContentForward' };
};

/** Waits for the text of a refused edit to be put back, which moves the caret to the end. */
export const placeCaret: TextCaret['placeCaret'] = (field, position) =>
  queueMicrotask(() =>
    (field as unknown as HTMLInputElement).setSelectionRange(position, position),
  );
