export const DOUBLE_TAP_MS = 300;
/** A finger does not come down twice in exactly the same place. */
const DOUBLE_TAP_REACH = 30;

/** What the press events of phone and browser have in common, and what only one of them says. */
export interface PressEvent {
  nativeEvent: {
    /** Missing when a screen reader or a key has pressed. */
    pageX?: number;
    pageY?: number;
    /** The phone's time of the touch. */
    timestamp?: number;
    /** The browser's. */
    timeStamp?: number;
    /** The browser's number of clicks; 0 when no pointer has clicked. */
    detail?: number;
  };
}

interface Tap {
  control: object;
  x: number;
  y: number;
  at: number;
}

let lastTap: Tap | undefined;

/**
 * Says whether a control may act on a press, and remembers those that may. It may not when the
 * press is the second tap of a double tap that began on another control: the first one has brought
 * this control into its place.
 */
export function acceptTap(control: object, event: PressEvent | undefined): boolean {
  const { pageX: x, pageY: y, timestamp, timeStamp, detail } = event?.nativeEvent ?? {};
  // The time of the touch itself: what the first tap has opened may keep the second one waiting.
  const at = timestamp ?? timeStamp;
  if (x === undefined || y === undefined || at === undefined || detail === 0) return true;
  if (
    lastTap &&
    lastTap.control !== control &&
    at - lastTap.at < DOUBLE_TAP_MS &&
    Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_REACH
  ) {
    return false;
  }
  lastTap = { control, x, y, at };
  return true;
}
