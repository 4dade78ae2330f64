import type { InlineRect } from '@/data/videoDock/videoDockStore';

// Everything here also runs on the UI thread, in the animations of the dock. Lengths are points of
// the window.

/** Height of the docked bar's row, above the bottom inset. */
export const DOCK_HEIGHT = 68;
export const DOCK_THUMB_WIDTH = 96;
export const DOCK_PAD = 8;
export const DOCK_GAP = 12;
export const DOCK_PROGRESS_HEIGHT = 3;
export const DOCK_PROGRESS_BOTTOM = 8;
export const DOCK_TOUCH_TARGET = 44;
export const DOCK_CHIP_SIZE = 36;
export const DOCK_CHIP_INSET = 12;
export const DOCK_THUMB_RADIUS = 10;
export const INLINE_RADIUS = 12;
export const DOCK_EXIT_MS = 180;
export const DOCK_LIFT_MS = 200;
export const SETTLE_SPRING = { damping: 26, stiffness: 200, mass: 0.8 };
/** The part of an inline video that must show: with less it docks, and it does not come back. */
export const SCROLL_MINIMIZE_BELOW = 0.5;
export const DOCK_SUBTITLE_MIN_WIDTH = 360;
export const REDUCED_MOTION_DIP_MS = 120;

export type Rect = Pick<InlineRect, 'x' | 'y' | 'width' | 'height'>;

/** The space the dock works in. */
export type DockBounds = {
  width: number;
  height: number;
  insets: { top: number; bottom: number; left: number; right: number };
  /** Where the owner screen's content starts, below its header. */
  contentTop?: number;
};

export type Move = { translateX: number; translateY: number; scale: number };

/** The top of the part of the window in which a slot counts as visible. */
export function contentTopEdge({ insets, contentTop = 0 }: DockBounds): number {
  'worklet';
  return Math.max(insets.top, contentTop);
}

/** The moving video must not show over the owner screen's header. */
export function surfaceClipTop(bounds: DockBounds): number {
  'worklet';
  return contentTopEdge(bounds);
}

export function overlap(from1: number, to1: number, from2: number, to2: number): number {
  'worklet';
  return Math.max(0, Math.min(to1, to2) - Math.max(from1, from2));
}

export function crossedBelow(previous: number, current: number, threshold: number): boolean {
  'worklet';
  return previous >= threshold && current < threshold;
}

/** How much of a slot shows that has moved down by `dy` since it was measured. */
export function visibleFraction(rect: InlineRect, dy: number, bounds: DockBounds): number {
  'worklet';
  if (rect.height <= 0) return 0;
  const top = rect.y + dy;
  const bottom = bounds.height - bounds.insets.bottom;
  const visible = overlap(top, top + rect.height, contentTopEdge(bounds), bottom);
  return Math.min(visible / rect.height, 1);
}

export function dockScale({ width }: Pick<Rect, 'width'>): number {
  'worklet';
  return width <= 0 ? 1 : DOCK_THUMB_WIDTH / width;
}

export function dockOccupiedHeight(bottomInset: number): number {
  'worklet';
  return DOCK_HEIGHT + bottomInset;
}

/** The room kept below the screens. The keyboard, whose height may be negative, takes its place. */
export function dockInsetPadding(reserved: number, keyboard: number, isDisabled = false): number {
  'worklet';
  return isDisabled ? 0 : Math.max(0, reserved - Math.abs(keyboard));
}

export function dockBarRect({ width, height, insets }: DockBounds): Rect {
  'worklet';
  const barHeight = dockOccupiedHeight(insets.bottom);
  return { x: 0, y: height - barHeight, width, height: barHeight };
}

export function dockThumbRect(bounds: DockBounds, rect: Rect): Rect {
  'worklet';
  const height = rect.height * dockScale(rect);
  return {
    x: DOCK_PAD + bounds.insets.left,
    y: dockBarRect(bounds).y + (DOCK_HEIGHT - height) / 2,
    width: DOCK_THUMB_WIDTH,
    height,
  };
}

/** Moves the video's top left corner from its slot (progress 0) to the thumbnail (progress 1). */
export function frameTransform(
  rect: Rect,
  thumb: Rect,
  progress: number,
  scrollShift: number,
): Move {
  'worklet';
  const blend = (inline: number, docked: number) => inline + (docked - inline) * progress;
  return {
    translateX: blend(0, thumb.x - rect.x),
    translateY: blend(scrollShift, thumb.y - rect.y),
    scale: blend(1, dockScale(rect)),
  };
}

/** The same move for a view that is scaled about its centre, as all views are. */
export function toCenterOrigin(
  translateX: number,
  translateY: number,
  scale: number,
  width: number,
  height: number,
): Move {
  'worklet';
  return {
    translateX: translateX - (width * (1 - scale)) / 2,
    translateY: translateY - (height * (1 - scale)) / 2,
    scale,
  };
}

/** Learns the scroll offset at which a screen rests: the smallest one seen before the first drag. */
export function nextBaseline(
  baseline: number | null,
  offset: number,
  isDragged: boolean,
  isFrozen: boolean,
  fallback: number,
): number | null {
  'worklet';
  if (isFrozen) return baseline;
  if (baseline === null) return isDragged ? fallback : offset;
  return isDragged ? baseline : Math.min(offset, baseline);
}

/** The learned offset, corrected for an inset that has changed since. */
export function restingOffset(
  baseline: number | null,
  insetThen: number | null,
  insetNow: number | null,
): number | null {
  'worklet';
  if (baseline === null || insetThen === null || insetNow === null) return baseline;
  return baseline - (insetNow - insetThen);
}

/** The chip's touch box, measured from the video's top and right edges. */
export function dockChipTargetRect(os: 'android' | 'ios', surfaceHeight: number) {
  const half = (DOCK_TOUCH_TARGET - DOCK_CHIP_SIZE) / 2;
  return {
    top: (os === 'ios' ? (surfaceHeight - DOCK_CHIP_SIZE) / 2 : DOCK_CHIP_INSET) - half,
    right: DOCK_CHIP_INSET - half,
    size: DOCK_TOUCH_TARGET,
  };
}
