import { type RefObject, useRef } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** Focuses the field; one that has the focus without a keyboard must lose it first to get one. */
export function useFieldFocus(field: RefObject<TextInput | null>, disabled = false) {
  const isDisabled = useSyncedRef(disabled);
  const refocus = useRef(0);
  useMountEffect(() => () => cancelAnimationFrame(refocus.current));
  return () => {
    const input = field.current;
    if (!input || isDisabled.current) return;
    if (!input.isFocused() || Keyboard.isVisible()) {
      input.focus();
      return;
    }
    cancelAnimationFrame(refocus.current);
    input.blur();
    refocus.current = requestAnimationFrame(() => {
      if (!isDisabled.current) input.focus();
    });
  };
}
