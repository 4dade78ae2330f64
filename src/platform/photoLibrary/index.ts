import type { EditedImage } from '@/platform/imageEditor';

export interface PickedPhoto extends EditedImage {
  mediaType?: string;
  fileName?: string;
}

/** Loaded with the first pick: it doesn't belong into the app's start. */
const imagePicker = (): typeof import('expo-image-picker') => require('expo-image-picker');

/** One picture as it lies in the library; nothing when the student picks none. */
export async function pickPhoto(): Promise<PickedPhoto | undefined> {
  const { assets } = await imagePicker().launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 1,
  });
  const photo = assets?.[0];
  return (
    photo && {
      uri: photo.uri,
      width: photo.width,
      height: photo.height,
      mediaType: photo.mimeType,
      fileName: photo.fileName ?? undefined,
    }
  );
}
