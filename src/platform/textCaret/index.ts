import type { TextCaret } from './types';

export type { CaretAfterEdit } from './types';

export const caretAfter: TextCaret['caretAfter'] = ({ nativeEvent }) => {
  // Android sends it, though the types don't know of it.
  const { selection } = nativeEvent as { selection?: { end: number } };
  return selection && { position: selection.end, tookWhatFollowed: false };
};

export const placeCaret: TextCaret['placeCaret'] = (field, position) =>
  field.setSelection(position, position);
