import { turnedSize } from '@/components/media/capture/cropGeometry';
import type { CropResult } from '@/components/media/capture/cropScreen';
import type { ImageEdit, ImageSize } from '@/platform/imageEditor';

/** Every bubble can still be told apart, and the photo is small enough for a slow line. */
const OPTICAL_MAX_EDGE = 2000;

/** The edits that make a photo what the student has marked, and no larger than can be read. */
export function planOpticalExport({ region, rotation }: CropResult, photo: ImageSize): ImageEdit[] {
  const { width, height } = region ?? turnedSize(photo, rotation);
  const edits: ImageEdit[] = [];
  if (rotation !== 0) edits.push({ rotate: rotation });
  if (region) edits.push({ crop: region });
  if (Math.max(width, height) > OPTICAL_MAX_EDGE) {
    const resize = width >= height ? { width: OPTICAL_MAX_EDGE } : { height: OPTICAL_MAX_EDGE };
    edits.push({ resize });
  }
  return edits;
}
