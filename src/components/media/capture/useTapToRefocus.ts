import { useEffect, useState } from 'react';

export const REFOCUS_HOLD_MS = 1500;

/** Focuses once and holds it for a moment, then leaves the focus to the camera again. */
export function useTapToRefocus(): { autofocus: 'on' | 'off'; refocus: () => void } {
  const [autofocus, setAutofocus] = useState<'on' | 'off'>('off');
  useEffect(() => {
    if (autofocus === 'off') return;
    const release = setTimeout(() => setAutofocus('off'), REFOCUS_HOLD_MS);
    return () => clearTimeout(release);
  }, [autofocus]);
  return { autofocus, refocus: () => setAutofocus('on') };
}
