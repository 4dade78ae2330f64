import type { ImageEdit, ImageSize } from './types';

/**
 * Brings the long edge down to the cap, or only so far that the short edge keeps its floor. No edit
 * for an image that is small enough.
 */
export function shrinkEdits(
  { width, height }: ImageSize,
  longEdgeCap: number,
  shortEdgeFloor: number,
): ImageEdit[] {
  const scaleToCap = longEdgeCap / Math.max(width, height);
  const scaleToFloor = shortEdgeFloor / Math.min(width, height);
  if (Math.max(scaleToCap, scaleToFloor) >= 1) return [];
  if (scaleToFloor > scaleToCap) {
    return [{ resize: width <= height ? { width: shortEdgeFloor } : { height: shortEdgeFloor } }];
  }
  return [{ resize: width >= height ? { width: longEdgeCap } : { height: longEdgeCap } }];
}
