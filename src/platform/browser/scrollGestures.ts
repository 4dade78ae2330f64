import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

export type ScrollGestureHandlers = Pick<
  ScrollViewProps,
  'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd'
>;

/** A scroll that starts this soon after a wheel turn or a key is the user's own. */
const INPUT_WINDOW_MS = 150;
/** Without a scroll event for this long the scroller has come to rest. */
const REST_MS = 120;

function scrollEvent(element: HTMLElement): NativeSyntheticEvent<NativeScrollEvent> {
  const nativeEvent: NativeScrollEvent = {
    contentOffset: { x: element.scrollLeft, y: element.scrollTop },
    contentSize: { width: element.scrollWidth, height: element.scrollHeight },
    layoutMeasurement: { width: element.clientWidth, height: element.clientHeight },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
  };
  return { nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>;
}

/**
 * Tells of the user's scrolling as a phone does: a drag begins and ends, then the content glides to
 * its rest. A page has no events for that. A wheel turn, a key or the scroll bar counts as a flick;
 * scrolling by code says nothing.
 */
export function watchScrollGestures(
  element: HTMLElement,
  handlers: () => ScrollGestureHandlers,
): () => void {
  let phase: 'rest' | 'drag' | 'glide' = 'rest';
  let fingers = 0;
  let inputUntil = 0;
  /** A wheel turn or key that has not moved the content yet; the rest of an earlier one is not its own. */
  let isInputAhead = false;
  let restTimer: ReturnType<typeof setTimeout> | undefined;

  const rest = () => {
    clearTimeout(restTimer);
    if (!isInputAhead) inputUntil = 0;
    if (phase !== 'glide') return;
    phase = 'rest';
    handlers().onMomentumScrollEnd?.(scrollEvent(element));
  };
  const waitForRest = () => {
    clearTimeout(restTimer);
    restTimer = setTimeout(rest, REST_MS);
  };
  const release = () => {
    if (phase !== 'drag') return;
    phase = 'glide';
    handlers().onScrollEndDrag?.(scrollEvent(element));
    handlers().onMomentumScrollBegin?.(scrollEvent(element));
    waitForRest();
  };

  const onScroll = () => {
    isInputAhead = false;
    if (phase === 'rest' && (fingers > 0 || performance.now() < inputUntil)) {
      phase = 'drag';
      handlers().onScrollBeginDrag?.(scrollEvent(element));
      if (fingers === 0) release();
    }
    if (phase === 'glide') waitForRest();
  };
  const onTouch = (event: TouchEvent) => {
    fingers = event.touches.length;
    if (fingers > 0) rest();
    else release();
  };
  const onInput = () => {
    isInputAhead = true;
    inputUntil = performance.now() + INPUT_WINDOW_MS;
  };
  const onPointerDown = (event: PointerEvent) => {
    const onScrollBar = event.target === element && event.pointerType === 'mouse';
    if (onScrollBar) inputUntil = Number.POSITIVE_INFINITY;
  };

  const listening = new AbortController();
  const options = { passive: true, signal: listening.signal };
  element.addEventListener('scroll', onScroll, options);
  element.addEventListener('scrollend', () => fingers === 0 && rest(), options);
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) {
    element.addEventListener(type, onTouch, options);
  }
  for (const type of ['wheel', 'keydown'] as const)
    element.addEventListener(type, onInput, options);
  element.addEventListener('pointerdown', onPointerDown, options);

  return () => {
    listening.abort();
    clearTimeout(restTimer);
  };
}
