import { type ReactNode, useDeferredValue } from 'react';

/**
 * The router takes every window for a narrow one at first, and builds the sheet anew when it is
 * not. The content waits for that, or it would be closed right after it was opened.
 */
export function SheetScene({ children }: { children: ReactNode }): ReactNode {
  const isSettled = useDeferredValue(true, false);
  return isSettled && children;
}
