import { readCopiedImage } from '@/platform/clipboard';
import { pickDocuments as pickFromDocuments } from '@/platform/documentPicker';
import { files } from '@/platform/files';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';
import { pickPhotos, takePhoto } from '@/platform/photoLibrary';
import { ensurePermission } from '@/services/permissions';
import { baseNameOf, extensionOf } from '@/utils/fileNames';
import { generateUUID } from '@/utils/uuid';
import { mimeTypeFromUri } from './limits';
import type { UploadItem } from './types';

/** As the attachment menu offers them. */
export type AttachmentSource = 'photo' | 'camera' | 'file' | 'clipboard';

/** Good enough to be read; the upload makes it smaller anyway. */
const QUALITY = 0.8;

const newItem = (file: Omit<UploadItem, 'id' | 'status'>): UploadItem => ({
  id: generateUUID(),
  status: 'preview',
  ...file,
});

let isPickingPhotos = false;

/** The phone can open one picker; a second press while it comes up is none of its own. */
async function pickAttachment(source: 'photo' | 'camera', imageOnly: boolean) {
  if (isPickingPhotos) return [];
  isPickingPhotos = true;
  try {
    const isCamera = source === 'camera';
    if (!(await ensurePermission(isCamera ? 'camera' : 'photoLibrary', 'composer'))) return [];
    const photos = isCamera
      ? await takePhoto({ quality: QUALITY })
      : await pickPhotos({ quality: QUALITY, severalAllowed: !imageOnly });
    return photos.map(({ uri, fileName, mediaType, size }) =>
      newItem({
        name: fileName ?? `${source}-${Date.now()}.${extensionOf(uri) || 'jpg'}`,
        mediaType: mediaType ?? mimeTypeFromUri(uri) ?? 'image/jpeg',
        url: uri,
        size,
      }),
    );
  } finally {
    isPickingPhotos = false;
  }
}

async function pickDocuments() {
  const documents = await pickFromDocuments();
  return documents.map(({ uri, name, mediaType = 'application/octet-stream', size }) =>
    newItem({ name, mediaType, url: uri, size }),
  );
}

export async function pasteImageFromClipboard() {
  const image = await readCopiedImage();
  if (!image) return [];
  const name = `clipboard-${Date.now()}.png`;
  files.makeDirectory(STUDENT_FOLDER);
  const url = files.addressIn(STUDENT_FOLDER, name);
  files.writeBase64(url, image);
  return [newItem({ name, mediaType: 'image/png', url, size: files.size(url) ?? undefined })];
}

interface SourceOptions {
  /** Lets the student pick a single photo. */
  imageOnly: boolean;
}

/** What the student picks there; none when they give up or the source fails. */
export async function attachmentsFrom(
  source: AttachmentSource,
  { imageOnly }: SourceOptions,
): Promise<UploadItem[]> {
  try {
    if (source === 'file') return await pickDocuments();
    if (source === 'clipboard') return await pasteImageFromClipboard();
    return await pickAttachment(source, imageOnly);
  } catch {
    return [];
  }
}

/** A picture that was pasted into the field; nothing when its file is gone. */
export function pasteImageUriToAttachment(uri: string): UploadItem | undefined {
  try {
    if (!files.exists(uri)) return undefined;
    return newItem({
      name: baseNameOf(uri),
      mediaType: mimeTypeFromUri(uri) ?? 'image/png',
      url: uri,
      size: files.size(uri) ?? undefined,
    });
  } catch {
    return undefined;
  }
}
