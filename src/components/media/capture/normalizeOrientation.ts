import { type EditedImage, editImage } from '@/platform/imageEditor';
import type { PickedPhoto } from '@/platform/photoLibrary';
import { flattenAlphaToWhite, isAlphaCapableSource } from '@/utils/imagePrep';
import { Logger } from '@/utils/logger';

/** JPEG quality of a captured photo, and of what is cut out of it. */
export const EXPORT_QUALITY = 0.82;

/**
 * Stores a photo upright and as a JPEG, a picked one that may be transparent on white. A photo that
 * can't be read stays as it is; a file that is no picture at all, whatever its name says, is refused.
 */
export async function normalizeOrientation(photo: PickedPhoto): Promise<EditedImage> {
  try {
    return isAlphaCapableSource(photo)
      ? await flattenAlphaToWhite(photo.uri, { resize: false })
      : await editImage(photo.uri, [], EXPORT_QUALITY);
  } catch (error) {
    if (photo.width === 0 || photo.height === 0) throw error;
    Logger.error('[CameraCapture] orientation normalize failed', error);
    return photo;
  }
}
