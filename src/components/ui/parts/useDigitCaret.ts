import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { TextInput, TextInputChangeEvent } from 'react-native';
import { type CaretAfterEdit, caretAfter, placeCaret } from '@/platform/textCaret';
import { placeWithBehind, readGroupedEdit } from './groupedDigits';

/** Keeps the caret beside its digit in a field that groups a number while it is typed. */
export function useDigitCaret(field: RefObject<TextInput | null>, shown: string) {
  const caret = useRef<CaretAfterEdit>(undefined);
  const [lastEdit, setLastEdit] = useState<{ digitsBehind: number }>();

  const place = useEffectEvent((digitsBehind: number) => {
    if (field.current) placeCaret(field.current, placeWithBehind(shown, digitsBehind));
  });
  useLayoutEffect(() => {
    if (lastEdit) place(lastEdit.digitsBehind);
  }, [lastEdit]);

  return {
    /** For the field's `onChange`, which comes before `onChangeText`. */
    noteCaret: (event: TextInputChangeEvent) => {
      caret.current = caretAfter(event);
    },
    /** What the field's new text means. */
    readEdit: (typed: string): string => {
      const after = caret.current;
      caret.current = undefined;
      if (!after) return typed;
      const { text, digitsBehind } = readGroupedEdit(shown, typed, after);
      setLastEdit({ digitsBehind });
      return text;
    },
  };
}
