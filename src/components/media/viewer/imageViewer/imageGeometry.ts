import type { Size } from '../mediaGeometry';

/** Zoom factors are relative to the image as it fits the screen. */
export const MAX_ZOOM = 4;
export const DOUBLE_TAP_ZOOM = 2.5;

/** What an image covers on screen once it is turned. */
export function rotatedExtent({
  w,
  h,
  angleDeg,
}: {
  w: number;
  h: number;
  angleDeg: number;
}): Size {
  'worklet';
  const angle = (angleDeg * Math.PI) / 180;
  const cos = Math.abs(Math.cos(angle));
  const sin = Math.abs(Math.sin(angle));
  return { width: w * cos + h * sin, height: w * sin + h * cos };
}

interface Placed {
  fittedW: number;
  fittedH: number;
  availableW: number;
  availableH: number;
}

/** The scale at which a fitted image just fits again once it is turned, be it smaller or larger. */
export function rotationFit({
  fittedW,
  fittedH,
  availableW,
  availableH,
  angleDeg,
}: Placed & { angleDeg: number }): number {
  'worklet';
  const { width, height } = rotatedExtent({ w: fittedW, h: fittedH, angleDeg });
  return width > 0 && height > 0 ? Math.min(availableW / width, availableH / height) : 1;
}

/** How far a scaled image may leave the middle without a gap opening at its sides. */
export function panBounds({
  fittedW,
  fittedH,
  availableW,
  availableH,
  scale,
}: Placed & { scale: number }): { x: number; y: number } {
  'worklet';
  return {
    x: Math.max(0, (fittedW * scale - availableW) / 2),
    y: Math.max(0, (fittedH * scale - availableH) / 2),
  };
}
