import type { TextCaret } from './types';

export type { CaretAfterEdit } from './types';

export const caretAfter: TextCaret['caretAfter'] = ({ target, nativeEvent }) => {
  const { selectionEnd } = target as unknown as HTMLInputElement;
  const { inputType } = nativeEvent as unknown as InputEvent;
  return selectionEnd === null
    ? undefined
    : { position: selectionEnd, tookWhatFollowed: inputType === 'deleteContentForward' };
};

export const placeCaret: TextCaret['placeCaret'] = (field, position) =>
  (field as unknown as HTMLInputElement).setSelectionRange(position, position);
