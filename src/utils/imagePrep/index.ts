import { files } from '@/platform/files';
import { type EditedImage, editImage, measureImage } from '@/platform/imageEditor';
import { shrinkEdits } from '@/platform/imageEditor/shrinkEdits';
import { flattenToJpeg } from '@/platform/imageFlatten';
import { baseNameOf, extensionOf, withExtension } from '@/utils/fileNames';
import { Logger } from '@/utils/logger';

const MAX_LONG_EDGE = 1568;
const MIN_SHORT_EDGE = 512;
const UPLOAD_JPEG_QUALITY = 0.82;
const PASS_THROUGH_MAX_BYTES = 1024 * 1024;
const FLATTEN_BACKGROUND = '#ffffff';

const MEDIA_TYPES: Partial<Record<string, string>> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
  heic: 'image/heic',
  heif: 'image/heif',
};

export interface ImageSource {
  uri: string;
  /** The source's own name, which may differ from its address. */
  fileName?: string;
  mediaType?: string;
}

export interface PreparedImage extends EditedImage {
  /** The name to upload under. */
  fileName: string;
  mimeType: string;
  /** 0 when the file can't be read. */
  byteSize: number;
}

export function isAlphaCapableSource({ uri, fileName = '', mediaType }: ImageSource): boolean {
  const extension = extensionOf(fileName) || extensionOf(uri);
  return (
    ['image/png', 'image/webp'].includes(mediaType?.toLowerCase() ?? '') ||
    ['png', 'webp'].includes(extension)
  );
}

/** Lays a picture that may be transparent on white; as a JPEG it would turn black there. */
export function flattenAlphaToWhite(
  uri: string,
  { resize = true }: { resize?: boolean } = {},
): Promise<EditedImage> {
  return flattenToJpeg(
    uri,
    resize ? MAX_LONG_EDGE : 0,
    resize ? MIN_SHORT_EDGE : 0,
    UPLOAD_JPEG_QUALITY,
    FLATTEN_BACKGROUND,
  );
}

const byteSizeOf = (uri: string): number => files.size(uri) ?? 0;

/**
 * Makes a JPEG of moderate size out of whatever the phone has produced. It never rejects: when a
 * step fails, the input comes back with a width and height of 0.
 */
export async function prepareImageForUpload(
  uri: string,
  { fileName, mediaType }: Omit<ImageSource, 'uri'> = {},
): Promise<PreparedImage> {
  const name = fileName ?? uri;
  const extension = extensionOf(name) || extensionOf(uri);

  const asJpeg = (image: EditedImage, byteSize = byteSizeOf(image.uri)): PreparedImage => ({
    ...image,
    fileName: withExtension(name, 'jpg'),
    mimeType: 'image/jpeg',
    byteSize,
  });

  try {
    const size = await measureImage(uri);
    const byteSize = byteSizeOf(uri);
    const longEdge = Math.max(size.width, size.height);

    if (isAlphaCapableSource({ uri, fileName, mediaType })) {
      const prepared = asJpeg(await flattenAlphaToWhite(uri));
      Logger.log('[imagePrep] prepared (flattened)', {
        ext: extension || '(none)',
        byteSize: prepared.byteSize,
      });
      return prepared;
    }

    const isJpeg = MEDIA_TYPES[extension] === 'image/jpeg';
    const isSmall = byteSize > 0 && byteSize <= PASS_THROUGH_MAX_BYTES;
    if (isJpeg && isSmall && longEdge <= MAX_LONG_EDGE) {
      Logger.log('[imagePrep] pass-through', { ext: extension, byteSize, longEdge });
      return asJpeg({ uri, ...size }, byteSize);
    }

    const edits = shrinkEdits(size, MAX_LONG_EDGE, MIN_SHORT_EDGE);
    const prepared = asJpeg(await editImage(uri, edits, UPLOAD_JPEG_QUALITY));
    Logger.log('[imagePrep] prepared', {
      ext: extension || '(none)',
      resized: edits.length > 0,
      byteSize: prepared.byteSize,
    });
    return prepared;
  } catch (error) {
    Logger.error('[imagePrep] prepare failed — returning original', error);
    return {
      uri,
      width: 0,
      height: 0,
      fileName: extension ? withExtension(name, extension) : baseNameOf(name),
      mimeType: MEDIA_TYPES[extension] ?? 'application/octet-stream',
      byteSize: byteSizeIfReadable(uri),
    };
  }
}

function byteSizeIfReadable(uri: string): number {
  try {
    return byteSizeOf(uri);
  } catch {
    return 0;
  }
}
