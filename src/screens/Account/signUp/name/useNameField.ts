import { useEffect, useRef, useState } from 'react';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { type FullNameViolation, fullNameViolation, sanitizeName } from '@/utils/fullNameRules';

/**
 * The name as it is typed, without what a name can't hold, and what is wrong with it. A first
 * attempt is left in peace until the student wants to go on.
 */
export function useNameField() {
  const refusal = useOnboardingStore((state) => state.nameRefusal);
  const setNameRefusal = useOnboardingStore((state) => state.setNameRefusal);
  const [text, setText] = useState(() => useOnboardingStore.getState().name);
  const [hasAttempted, setHasAttempted] = useState(false);
  const cleaning = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(cleaning.current), []);

  const change = (typed: string) => {
    clearTimeout(cleaning.current);
    if (refusal) {
      setNameRefusal(null);
      setHasAttempted(true);
    }
    const clean = sanitizeName(typed);
    setText(typed);
    // Only a field that has held the text as typed drops what was taken out of it.
    if (clean !== typed) cleaning.current = setTimeout(() => setText(clean));
  };

  const verdict = (): FullNameViolation | null => fullNameViolation(text);
  return {
    text,
    change,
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
