import { Image } from 'react-native';
import type { ImageEditor } from './types';

export type { EditedImage, ImageEdit, ImageRegion, ImageSize } from './types';

/** Loaded with the first edit: it doesn't belong into the app's start. */
const manipulator = (): typeof import('expo-image-manipulator') =>
  require('expo-image-manipulator');

export const measureImage: ImageEditor['measureImage'] = (uri) => Image.getSize(uri);

export const editImage: ImageEditor['editImage'] = async (uri, edits, quality) => {
  const { ImageManipulator, SaveFormat } = manipulator();
  const context = ImageManipulator.manipulate(uri);
  try {
    for (const edit of edits) {
      if ('rotate' in edit) context.rotate(edit.rotate);
      else if ('crop' in edit) context.crop(edit.crop);
      else context.resize(edit.resize);
    }
    const image = await context.renderAsync();
    try {
      const {
        uri: storedAt,
        width,
        height,
      } = await image.saveAsync({
        format: SaveFormat.JPEG,
        compress: quality,
      });
      return { uri: storedAt, width, height };
    } finally {
      image.release();
    }
  } finally {
    context.release();
  }
};
