import type { EditedImage } from '@/platform/imageEditor';

/**
 * Lays an image over a colour and stores it as a new JPEG. A larger one shrinks until its long edge
 * is at `longEdgeCap`, but its short edge never below `shortEdgeFloor`; with 0 for both it keeps its
 * size.
 */
export type FlattenToJpeg = (
  uri: string,
  longEdgeCap: number,
  shortEdgeFloor: number,
  quality: number,
  background: string,
) => Promise<EditedImage>;
