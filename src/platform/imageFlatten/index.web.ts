import { applyEdit, loadImage, paint, storeJpeg } from '@/platform/browser/canvasImage';
import { shrinkEdits } from '@/platform/imageEditor/shrinkEdits';
import type { FlattenToJpeg } from './types';

export const flattenToJpeg: FlattenToJpeg = async (
  uri,
  longEdgeCap,
  shortEdgeFloor,
  quality,
  background,
) => {
  const image = await loadImage(uri);
  const size = { width: image.naturalWidth, height: image.naturalHeight };
  const flat = paint(size.width, size.height, (context) => {
    context.fillStyle = background;
    context.fillRect(0, 0, size.width, size.height);
    context.drawImage(image, 0, 0);
  });
  const edits = longEdgeCap > 0 ? shrinkEdits(size, longEdgeCap, shortEdgeFloor) : [];
  return storeJpeg(edits.reduce(applyEdit, flat), quality);
};
