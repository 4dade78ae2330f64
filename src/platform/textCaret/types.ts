import type { TextInput, TextInputChangeEvent } from 'react-native';

export interface CaretAfterEdit {
  position: number;
  /** The edit took what stood behind the caret, as the Delete key does. */
  tookWhatFollowed: boolean;
}

export interface TextCaret {
  /** Where an edit has left the caret; nothing where the device doesn't say. */
  caretAfter: (event: TextInputChangeEvent) => CaretAfterEdit | undefined;
  placeCaret: (field: TextInput, position: number) => void;
}
