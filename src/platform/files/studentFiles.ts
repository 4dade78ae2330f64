import { files } from '@/platform/files';
import { removeQuietly } from './removeQuietly';

/** Holds every file of the signed-in student's that the app itself writes. */
export const STUDENT_FOLDER = files.addressIn(files.cacheDirectory, 'student');

/** Photos on their way into a question lie where the system clears nothing away meanwhile. */
export const HELD_PHOTO_FOLDERS = {
  'qa-capture': files.addressIn(files.documentDirectory, 'qa-capture'),
  'qa-crop': files.addressIn(files.documentDirectory, 'qa-crop'),
};

/**
 * Where the phone's camera, pickers and image tools leave what they made, and formatted texts the
 * pictures that they have shown ("enrm…").
 */
const TOOL_FOLDERS = [
  'Camera',
  'DocumentPicker',
  'enrm_image_cache',
  'ImageFlatten',
  'ImageManipulator',
  'ImagePicker',
];
/** Pasted pictures lie in the cache folder itself, among files that are not the student's. */
const PASTED_PICTURE = /^\d+_\d+\.(gif|jpg|png)$/;

/** Shown pictures are kept by the library that loads them. */
function clearShownPictures(): void {
  const { Image }: typeof import('expo-image') = require('expo-image');
  for (const clear of [Image.clearMemoryCache, Image.clearDiskCache]) clear().catch(() => {});
}

/** Leaves no file of a student's, whichever parts of the app have run since they signed in. */
export function removeStudentFiles(): void {
  clearShownPictures();
  for (const folder of [STUDENT_FOLDER, ...Object.values(HELD_PHOTO_FOLDERS)]) {
    removeQuietly(folder);
  }
  for (const name of TOOL_FOLDERS) removeQuietly(files.addressIn(files.cacheDirectory, name));
  for (const { name, uri } of files.list(files.cacheDirectory)) {
    if (PASTED_PICTURE.test(name)) removeQuietly(uri);
  }
}
