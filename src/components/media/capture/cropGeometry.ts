import type { ImageRegion, ImageSize } from '@/platform/imageEditor';

/** Clockwise degrees. */
export type Rotation = 0 | 90 | 180 | 270;

/** The frame, in points from the displayed image's top-left corner. */
export interface CropRect {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** How the turned image sits in the stage. */
export interface StageFit {
  /** Points per image pixel. */
  scale: number;
  dispW: number;
  dispH: number;
  left: number;
  top: number;
}

export interface Corner {
  isRight: boolean;
  isBottom: boolean;
}

const STAGE_MARGIN = 48;
const FIRST_FRAME_SHARE = 0.8;
const MIN_SIDE = 56;
const STEP_SHARE = 0.1;

/** Where the bounds cross, the upper one wins. */
const clamp = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

export const turnedSize = ({ width, height }: ImageSize, rotation: Rotation): ImageSize =>
  rotation % 180 === 0 ? { width, height } : { width: height, height: width };

/** Nothing while a size is unknown or the stage has no room. */
export function fitStage(stage: ImageSize, image: ImageSize): StageFit | undefined {
  const scale = Math.min(
    (stage.width - STAGE_MARGIN) / image.width,
    (stage.height - STAGE_MARGIN) / image.height,
  );
  if (!(scale > 0 && image.width > 0 && image.height > 0)) return undefined;
  const dispW = image.width * scale;
  const dispH = image.height * scale;
  return {
    scale,
    dispW,
    dispH,
    left: (stage.width - dispW) / 2,
    top: (stage.height - dispH) / 2,
  };
}

export function firstFrame({ dispW, dispH }: StageFit): CropRect {
  const w = dispW * FIRST_FRAME_SHARE;
  const h = dispH * FIRST_FRAME_SHARE;
  return { x: (dispW - w) / 2, y: (dispH - h) / 2, w, h };
}

/** The frame keeps its share of the displayed image. */
export function rescaleCropRect(
  frame: CropRect,
  oldW: number,
  oldH: number,
  newW: number,
  newH: number,
): CropRect {
  if (Math.min(oldW, oldH, newW, newH) <= 0) return frame;
  const w = clamp((frame.w * newW) / oldW, Math.min(MIN_SIDE, newW), newW);
  const h = clamp((frame.h * newH) / oldH, Math.min(MIN_SIDE, newH), newH);
  return {
    x: clamp((frame.x * newW) / oldW, 0, newW - w),
    y: clamp((frame.y * newH) / oldH, 0, newH - h),
    w,
    h,
  };
}

export const moveFrame = (start: CropRect, dx: number, dy: number, fit: StageFit): CropRect => ({
  ...start,
  x: clamp(start.x + dx, 0, fit.dispW - start.w),
  y: clamp(start.y + dy, 0, fit.dispH - start.h),
});

/** Moves one end of a side; the other end stays. */
function dragEnd(start: number, length: number, delta: number, isFarEnd: boolean, limit: number) {
  const end = start + length;
  const minLength = Math.min(MIN_SIDE, length);
  if (isFarEnd) return { start, length: clamp(end + delta, start + minLength, limit) - start };
  const moved = clamp(start + delta, 0, end - minLength);
  return { start: moved, length: end - moved };
}

export function dragCorner(
  start: CropRect,
  { isRight, isBottom }: Corner,
  dx: number,
  dy: number,
  fit: StageFit,
): CropRect {
  const across = dragEnd(start.x, start.w, dx, isRight, fit.dispW);
  const down = dragEnd(start.y, start.h, dy, isBottom, fit.dispH);
  return { x: across.start, y: down.start, w: across.length, h: down.length };
}

/** One step larger (1) or smaller (-1) about the centre. */
export function stepFrame(frame: CropRect, step: 1 | -1, { dispW, dispH }: StageFit): CropRect {
  const w = clamp(frame.w + step * STEP_SHARE * dispW, Math.min(MIN_SIDE, dispW), dispW);
  const h = clamp(frame.h + step * STEP_SHARE * dispH, Math.min(MIN_SIDE, dispH), dispH);
  return {
    x: clamp(frame.x + (frame.w - w) / 2, 0, dispW - w),
    y: clamp(frame.y + (frame.h - h) / 2, 0, dispH - h),
    w,
    h,
  };
}

export const framePercent = ({ w, h }: CropRect, { dispW, dispH }: StageFit): number =>
  Math.round((w * h * 100) / (dispW * dispH));

/** The frame in whole pixels of the turned image, always inside it. */
export function regionOf({ x, y, w, h }: CropRect, scale: number, image: ImageSize): ImageRegion {
  const originX = clamp(Math.round(x / scale), 0, image.width - 1);
  const originY = clamp(Math.round(y / scale), 0, image.height - 1);
  return {
    originX,
    originY,
    width: clamp(Math.round(w / scale), 1, image.width - originX),
    height: clamp(Math.round(h / scale), 1, image.height - originY),
  };
}
