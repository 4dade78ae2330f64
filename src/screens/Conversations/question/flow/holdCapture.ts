import { files } from '@/platform/files';
import { isInside } from '@/platform/files/address';
import { HELD_PHOTO_FOLDERS, STUDENT_FOLDER } from '@/platform/files/studentFiles';
import { Logger } from '@/utils/logger';

const SENT_PHOTOS = files.addressIn(STUDENT_FOLDER, 'questions');

function moveInto(directory: string, uri: string): string {
  const movedUri = `${directory}${uri.slice(uri.lastIndexOf('/'))}`;
  files.moveFile(uri, movedUri);
  return movedUri;
}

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
    return moveInto(directory, uri);
  } catch (error) {
    Logger.warn('[QACapture] could not move the capture out of the cache', error);
    return uri;
  }
}

/**
 * Gives a photo that has been sent a place of its own: its question goes on showing it when the next
 * one is photographed. Gives the address to use from now on.
 */
export function releaseCapture(uri: string): string {
  if (!Object.values(HELD_PHOTO_FOLDERS).some((folder) => isInside(folder, uri))) return uri;
  try {
    files.makeDirectory(SENT_PHOTOS);
    return moveInto(SENT_PHOTOS, uri);
  } catch (error) {
    Logger.warn('[QACapture] could not keep the photo of a sent question', error);
    return uri;
  }
}
