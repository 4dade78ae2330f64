import { applyEdit, loadImage, paint, storeJpeg } from '@/platform/browser/canvasImage';
import type { ImageEditor } from './types';

export type { EditedImage, ImageEdit, ImageRegion, ImageSize } from './types';

export const measureImage: ImageEditor['measureImage'] = async (uri) => {
  const { naturalWidth, naturalHeight } = await loadImage(uri);
  return { width: naturalWidth, height: naturalHeight };
};

export const editImage: ImageEditor['editImage'] = async (uri, edits, quality) => {
  const image = await loadImage(uri);
  const original = paint(image.naturalWidth, image.naturalHeight, (context) =>
    context.drawImage(image, 0, 0),
  );
  return storeJpeg(edits.reduce(applyEdit, original), quality);
};
