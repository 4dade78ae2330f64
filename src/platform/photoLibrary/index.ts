import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';
import type { EditedImage } from '@/platform/imageEditor';

export interface PickedPhoto extends EditedImage {
  mediaType?: string;
  fileName?: string;
  /** In bytes. */
  size?: number;
}

/** Loaded with the first pick: it doesn't belong into the app's start. */
const imagePicker = (): typeof import('expo-image-picker') => require('expo-image-picker');

const toPhoto = (asset: ImagePickerAsset): PickedPhoto => ({
  uri: asset.uri,
  width: asset.width,
  height: asset.height,
  mediaType: asset.mimeType,
  fileName: asset.fileName ?? undefined,
  size: asset.fileSize,
});

const photosOf = ({ assets }: ImagePickerResult): PickedPhoto[] => (assets ?? []).map(toPhoto);

interface PickOptions {
  /** From 0 to 1; below 1 the phone may store a smaller copy. */
  quality: number;
  severalAllowed?: boolean;
}

/** Pictures from the library; none when the student picks none. */
export async function pickPhotos({ quality, severalAllowed }: PickOptions): Promise<PickedPhoto[]> {
  const { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode } = imagePicker();
  return photosOf(
    await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsMultipleSelection: severalAllowed,
      quality,
      // An iPhone keeps its photos in a form that only Apple's devices read.
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
  );
}

/** One picture as it lies in the library; nothing when the student picks none. */
export async function pickPhoto(): Promise<PickedPhoto | undefined> {
  const [photo] = await pickPhotos({ quality: 1 });
  return photo;
}

/** One picture taken with the phone's own camera app; none when the student takes none. */
export const takePhoto = async ({ quality }: Pick<PickOptions, 'quality'>) =>
  photosOf(await imagePicker().launchCameraAsync({ mediaTypes: ['images'], quality }));
