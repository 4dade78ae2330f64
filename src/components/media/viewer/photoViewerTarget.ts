import { onSessionEnd } from '@/api/session/sessionEnd';

export interface PhotoViewerTarget {
  images: readonly string[];
  index: number;
}

/** Whether pictures grow into a screen of their own instead of opening above the one they are in. */
export const PHOTO_ZOOM: boolean = false;

let target: PhotoViewerTarget | undefined;

/** Says what "/photo" shows when it is opened next. */
export function setPhotoViewerTarget(next: PhotoViewerTarget): void {
  target = next;
}

export const getPhotoViewerTarget = (): PhotoViewerTarget | undefined => target;

onSessionEnd('photo viewer', () => {
  target = undefined;
});
