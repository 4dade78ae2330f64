import { type RefObject, useEffect } from 'react';
import type { HostInstance } from 'react-native';
import { focusAfterSettle } from './focusAfterSettle';

/** Moves the screen reader to the view of `ref` shortly after `open` becomes true. */
export function useAccessibilityFocusOnOpen(
  ref: RefObject<HostInstance | null>,
  open: boolean,
): void {
  useEffect(() => {
    if (!open) return;
    const timer = focusAfterSettle(ref);
    return () => clearTimeout(timer);
  }, [open, ref]);
}
