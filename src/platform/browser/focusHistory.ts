const REMEMBERED = 16;

export interface FocusStop {
  element: HTMLElement;
  /** Of then: lists move their rows, and may show another one in the same element. */
  testId?: string;
}

/** Newest first. */
let stops: readonly FocusStop[] = [];

export const focusStops = () => stops;

document.addEventListener('focusin', ({ target }) => {
  if (!(target instanceof HTMLElement)) return;
  const others = stops.filter(({ element }) => element !== target);
  stops = [{ element: target, testId: target.dataset.testid }, ...others].slice(0, REMEMBERED);
});

export function findAgain({ element, testId }: FocusStop): HTMLElement | null {
  if (element.isConnected && element.dataset.testid === testId) return element;
  return testId ? document.querySelector(`[data-testid="${CSS.escape(testId)}"]`) : null;
}

/** Gives the focus to where it was last, of what is still to be seen. */
export function focusLast(): void {
  const isVisible = (element: HTMLElement | null) => element?.checkVisibility();
  stops.map(findAgain).find(isVisible)?.focus({ preventScroll: true });
}
