import { useLayoutEffect } from 'react';

/** The screen below may still be on its way back. */
const TRIES = 20;
const PAUSE_MS = 50;

/** Lists move their rows, and may show another one in the same element. */
const findAgain = (element: HTMLElement): HTMLElement | null => {
  const { testid } = element.dataset;
  if (!testid) return element.isConnected ? element : null;
  return document.querySelector<HTMLElement>(`[data-testid="${CSS.escape(testid)}"]`);
};

function focusAgain(element: HTMLElement, triesLeft = TRIES): void {
  const hasMovedOn = document.activeElement !== document.body && document.activeElement !== null;
  if (hasMovedOn || triesLeft === 0) return;
  findAgain(element)?.focus({ preventScroll: true });
  setTimeout(focusAgain, PAUSE_MS, element, triesLeft - 1);
}

/** Once the calling screen has gone, the keyboard is on what had opened it. */
export function useReturnFocus(): void {
  useLayoutEffect(() => {
    const opener = document.activeElement;
    if (!(opener instanceof HTMLElement) || opener === document.body) return;
    return () => void setTimeout(focusAgain, 0, opener);
  }, []);
}
