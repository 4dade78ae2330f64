interface PullHandlers {
  /** How far the content has been dragged beyond its top. */
  onPull: (distance: number) => void;
  onRelease: () => void;
}

/** A shorter way is a press with an unsteady hand. */
const SLOP = 8;

/** Keeps the row under the mouse from being pressed by the end of a pull. */
function swallowClick() {
  const swallow = (event: Event) => event.stopPropagation();
  window.addEventListener('click', swallow, true);
  setTimeout(() => window.removeEventListener('click', swallow, true));
}

/** Follows drags downwards, by finger or mouse, that begin while the scroller is at its top. */
export function watchPull(scroller: HTMLElement, { onPull, onRelease }: PullHandlers): () => void {
  let startY: number | undefined;
  let pulling = false;

  const start = (y: number | undefined) => {
    startY = scroller.scrollTop <= 0 ? y : undefined;
  };
  const move = (y: number | undefined) => {
    if (startY === undefined || y === undefined) return;
    const distance = y - startY;
    if (!pulling && distance < -SLOP) startY = undefined;
    if (!pulling && distance <= SLOP) return;
    if (!pulling) getSelection()?.removeAllRanges();
    pulling = true;
    scroller.style.userSelect = 'none';
    onPull(Math.max(0, distance - SLOP));
  };
  const end = () => {
    startY = undefined;
    if (!pulling) return;
    pulling = false;
    scroller.style.userSelect = '';
    onRelease();
  };

  const listening = new AbortController();
  const options = { passive: true, signal: listening.signal };
  scroller.addEventListener('touchstart', ({ touches }) => start(touches[0]?.clientY), options);
  scroller.addEventListener('touchmove', ({ touches }) => move(touches[0]?.clientY), options);
  scroller.addEventListener('touchend', end, options);
  scroller.addEventListener('touchcancel', end, options);
  scroller.addEventListener(
    'mousedown',
    ({ button, clientY }) => button === 0 && start(clientY),
    options,
  );
  window.addEventListener('mousemove', ({ clientY }) => move(clientY), options);
  window.addEventListener(
    'mouseup',
    () => {
      if (pulling) swallowClick();
      end();
    },
    options,
  );

  // The browser's own pull would reload the page.
  scroller.style.overscrollBehaviorY = 'contain';
  return () => listening.abort();
}
