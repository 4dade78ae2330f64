import { files } from '@/platform/files';
import { isInside } from '@/platform/files/address';
import { HELD_PHOTO_FOLDERS } from '@/platform/files/studentFiles';
import { Logger } from '@/utils/logger';

/**
 * Brings a photo out of the cache, which the system may clear while the student is still at work on
 * it, in place of the one before. Gives the address to use from now on.
 */
export function holdCapture(
  uri: string,
  folder: keyof typeof HELD_PHOTO_FOLDERS = 'qa-capture',
): string {
  if (!isInside(files.cacheDirectory, uri)) return uri;
  const directory = HELD_PHOTO_FOLDERS[folder];
  try {
    if (files.exists(directory)) for (const held of files.list(directory)) files.remove(held.uri);
    else files.makeDirectory(directory);
    const heldUri = `${directory}${uri.slice(uri.lastIndexOf('/'))}`;
    files.moveFile(uri, heldUri);
    return heldUri;
  } catch (error) {
    Logger.warn('[QACapture] could not move the capture out of the cache', error);
    return uri;
  }
}
