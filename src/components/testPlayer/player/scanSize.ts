export const SCAN_MAX_WIDTH = 720;
const SCAN_MIN_WIDTH = 343;
/** Of a picture whose shape isn't known yet. */
export const SCAN_DEFAULT_ASPECT = 0.8;

interface Pane {
  viewportWidth: number;
  viewportHeight: number;
  /** What stands above the picture. */
  reservedHeight: number;
  aspect: number;
}

/** The width at which a question is seen whole in a pane that is wider than high. */
export function fitScanWidth({
  viewportWidth,
  viewportHeight,
  reservedHeight,
  aspect,
}: Pane): number | null {
  if (viewportHeight <= 0 || aspect <= 0 || viewportWidth <= viewportHeight) return null;
  const whole = Math.floor((viewportHeight - reservedHeight) * aspect);
  return Math.min(viewportWidth, SCAN_MAX_WIDTH, Math.max(SCAN_MIN_WIDTH, whole));
}
