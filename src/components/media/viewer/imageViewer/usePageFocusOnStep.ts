import { type RefObject, useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { focusOn } from '@/platform/screenReader';

/** Gives the page time to stand still before the screen reader looks for it. */
const PAGE_FOCUS_SETTLE_MS = 120;

/** Moves the screen reader to the page that it has stepped to. */
export function usePageFocusOnStep(claim: boolean, target: RefObject<HostInstance | null>): void {
  const wasClaimed = useRef(claim);
  useEffect(() => {
    const isNew = claim && !wasClaimed.current;
    wasClaimed.current = claim;
    if (!isNew) return;
    const timer = setTimeout(() => focusOn(target), PAGE_FOCUS_SETTLE_MS);
    return () => clearTimeout(timer);
  }, [claim, target]);
}
