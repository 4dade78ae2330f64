import type { CropResult } from '@/components/media/capture/cropScreen';
import { EXPORT_QUALITY } from '@/components/media/capture/normalizeOrientation';
import { type EditedImage, editImage, type ImageEdit } from '@/platform/imageEditor';
import { holdCapture } from './holdCapture';

/** Turns a photo and cuts it out as the student has marked it. */
export async function cropPhoto(
  photo: EditedImage,
  { region, rotation }: CropResult,
): Promise<EditedImage> {
  const edits: ImageEdit[] = [];
  if (rotation !== 0) edits.push({ rotate: rotation });
  if (region) edits.push({ crop: region });
  if (edits.length === 0) return photo;
  const { uri, ...size } = await editImage(photo.uri, edits, EXPORT_QUALITY);
  return { uri: holdCapture(uri, 'qa-crop'), ...size };
}
