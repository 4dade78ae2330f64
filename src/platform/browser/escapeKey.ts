/**
 * The browser's Escape key stands for the phone's back key. What lies above the app's screens (an
 * alert, a menu) claims it, so that one press closes that and nothing beneath it.
 */
const claims: (() => void)[] = [];
let pressed: (() => void) | undefined;

const take = (event: KeyboardEvent) => {
  event.preventDefault();
  event.stopImmediatePropagation();
};

const onKeyDown = (event: KeyboardEvent) => {
  if (event.key !== 'Escape') return;
  pressed = claims.at(-1);
  if (pressed) take(event);
};

const onKeyUp = (event: KeyboardEvent) => {
  if (event.key !== 'Escape' || !pressed) return;
  take(event);
  const onEscape = pressed;
  pressed = undefined;
  if (claims.includes(onEscape)) onEscape();
};

let listening = false;

/** Gives every press of Escape to `onEscape` alone until the returned function is called. */
export function claimEscape(onEscape: () => void): () => void {
  if (!listening) {
    listening = true;
    window.addEventListener('keydown', onKeyDown, true);
    window.addEventListener('keyup', onKeyUp, true);
  }
  claims.push(onEscape);
  return () => {
    const index = claims.lastIndexOf(onEscape);
    if (index >= 0) claims.splice(index, 1);
  };
}
