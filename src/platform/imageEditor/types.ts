export interface ImageSize {
  width: number;
  height: number;
}

export interface ImageRegion extends ImageSize {
  originX: number;
  originY: number;
}

/** Pixels are those of the image as the edits before have left it; a missing edge follows. */
export type ImageEdit =
  | { rotate: 90 | 180 | 270 }
  | { crop: ImageRegion }
  | { resize: { width: number } | { height: number } };

export interface EditedImage extends ImageSize {
  uri: string;
}

export interface ImageEditor {
  /** The size at which a local image shows, read without decoding it on the phone. */
  measureImage: (uri: string) => Promise<ImageSize>;
  /** Applies the edits in order and stores a new, upright JPEG; quality goes from 0 to 1. */
  editImage: (uri: string, edits: readonly ImageEdit[], quality: number) => Promise<EditedImage>;
}
