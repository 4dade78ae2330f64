import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { TextInput, TextInputChangeEvent } from 'react-native';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { type CaretAfterEdit, caretAfter, placeCaret } from '@/platform/textCaret';
import { type FullNameViolation, fullNameViolation, sanitizeName } from '@/utils/fullNameRules';

/**
 * The name as it is typed, without what a name can't hold, and what is wrong with it. A first
 * attempt is left in peace until the student wants to go on.
 */
export function useNameField(field: RefObject<TextInput | null>) {
  const refusal = useOnboardingStore((state) => state.nameRefusal);
  const setNameRefusal = useOnboardingStore((state) => state.setNameRefusal);
  const [text, setText] = useState(() => useOnboardingStore.getState().name);
  const [hasAttempted, setHasAttempted] = useState(false);
  const cleaning = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(cleaning.current), []);
  const caret = useRef<CaretAfterEdit>(undefined);
  const [cleaned, setCleaned] = useState<{ caret: number }>();
  useLayoutEffect(() => {
    if (cleaned && field.current) placeCaret(field.current, cleaned.caret);
  }, [cleaned, field]);

  const change = (typed: string) => {
    clearTimeout(cleaning.current);
    if (refusal) {
      setNameRefusal(null);
      setHasAttempted(true);
    }
    const clean = sanitizeName(typed);
    setText(typed);
    if (clean === typed) return;
    const after = caret.current;
    // Only a field that has held the text as typed drops what was taken out of it.
    cleaning.current = setTimeout(() => {
      setText(clean);
      // The new text moves the caret to its end.
      if (!after || after.position === typed.length) return;
      setCleaned({ caret: sanitizeName(typed.slice(0, after.position)).length });
    });
  };

  const verdict = (): FullNameViolation | null => fullNameViolation(text);
  return {
    text,
    change,
    /** For the field's `onChange`, which comes before `onChangeText`. */
    noteCaret: (event: TextInputChangeEvent) => {
      caret.current = caretAfter(event);
    },
    isRefused: refusal !== null,
    violation: refusal ?? (hasAttempted ? verdict() : null),
    /** Looks at the name before going on; gives what is wrong with it. */
    attempt: () => {
      const violation = verdict();
      if (violation) setHasAttempted(true);
      return violation;
    },
  };
}
