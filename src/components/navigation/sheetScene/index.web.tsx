import { type ReactNode, useDeferredValue } from 'react';
import { useMountEffect } from '@/utils/react/useMountEffect';

/**
 * The router takes every window for a narrow one at first, and builds the sheet anew when it is
 * not. The content waits for that, or it would be closed right after it was opened.
 */
export function SheetScene({ children }: { children: ReactNode }): ReactNode {
  const isSettled = useDeferredValue(true, false);
  return isSettled && children;
}

/** The browser's sheets never tell that they have come up, but can't fail to. */
export const useSheetOpened = (onOpened: () => void): void => useMountEffect(onOpened);
