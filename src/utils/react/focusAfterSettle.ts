import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';
import { focusOn } from '@/platform/screenReader';

/** Gives a newly shown view time to appear before the screen reader looks for it. */
const FOCUS_DELAY_MS = 250;

/** Moves the screen reader to the view shortly; clear the returned timer to leave it where it is. */
export function focusAfterSettle(
  ref: RefObject<HostInstance | null>,
): ReturnType<typeof setTimeout> {
  return setTimeout(() => focusOn(ref), FOCUS_DELAY_MS);
}
