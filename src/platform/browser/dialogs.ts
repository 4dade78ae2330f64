import { DOUBLE_TAP_MS } from '@/platform/doubleTap';
import { focusStops } from './focusHistory';

let names = 0;

/** Names a dialog by its first heading that says something, which may come after the dialog. */
function nameByHeading(dialog: HTMLElement): () => void {
  let heading: Element | undefined;
  const name = () => {
    if (heading?.isConnected) return;
    const candidates = dialog.querySelectorAll('h1, h2, h3, [role="heading"]');
    heading = [...candidates].find(({ textContent }) => textContent?.trim());
    if (!heading) return;
    if (!heading.id) {
      names += 1;
      heading.id = `dialog-name-${names}`;
    }
    dialog.setAttribute('aria-labelledby', heading.id);
  };
  name();
  const content = new MutationObserver(name);
  content.observe(dialog, { childList: true, subtree: true });
  return () => content.disconnect();
}

/** The second click of a double click falls beside what the first has opened, and would close it. */
function ignoreSecondClick(dialog: HTMLElement): () => void {
  const openedAt = performance.now();
  const onPress = (event: PointerEvent) => {
    const isBeside = event.target instanceof Node && !dialog.contains(event.target);
    if (isBeside && event.timeStamp - openedAt < DOUBLE_TAP_MS) event.stopPropagation();
  };
  const page = document.documentElement;
  page.addEventListener('pointerdown', onPress);
  return () => page.removeEventListener('pointerdown', onPress);
}

/**
 * Gives a dialog that has just opened its name and the keyboard's focus. The returned function, for
 * when it has gone, takes the focus back to where it was.
 */
export function tendDialog(dialog: HTMLElement): () => void {
  const isOutside = (element: Element) => element.isConnected && !dialog.contains(element);
  const opener =
    document.activeElement === document.body
      ? undefined
      : focusStops().find(({ element }) => isOutside(element))?.element;
  const startsInField = dialog.querySelector('input:focus, textarea:focus') !== null;
  if (!startsInField) {
    // The dialog itself and not its first button: a second press of Enter must not answer it.
    dialog.tabIndex = -1;
    dialog.style.outline = 'none';
    dialog.focus({ preventScroll: true });
  }
  const stopNaming = dialog.ariaLabel ? undefined : nameByHeading(dialog);
  const stopIgnoring = ignoreSecondClick(dialog);

  return () => {
    stopNaming?.();
    stopIgnoring();
    setTimeout(() => {
      if (document.activeElement !== document.body || !(opener instanceof HTMLElement)) return;
      opener.focus({ preventScroll: true });
    });
  };
}

const openSheets = new Map<Node, () => void>();

/** Sheets, those of routes included, come and go as children of the page's body. */
new MutationObserver((changes) => {
  for (const { removedNodes, addedNodes } of changes) {
    for (const node of removedNodes) {
      openSheets.get(node)?.();
      openSheets.delete(node);
    }
    for (const node of addedNodes) {
      const isSheet = node instanceof HTMLElement && 'vaulDrawer' in node.dataset;
      if (isSheet) openSheets.set(node, tendDialog(node));
    }
  }
}).observe(document.body, { childList: true });
