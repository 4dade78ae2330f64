import { useIsFocused } from 'expo-router';
import { type RefObject, useRef } from 'react';
import type { Camera } from '@/platform/camera';
import { type PickedPhoto, pickPhoto } from '@/platform/photoLibrary';
import { announce } from '@/platform/screenReader';
import { ensurePermission } from '@/services/permissions';
import { Logger } from '@/utils/logger';
import { normalizeOrientation } from './normalizeOrientation';

export type PhotoOrigin = 'camera' | 'gallery';
export type OnCaptured = (uri: string, width: number, height: number, origin: PhotoOrigin) => void;

/** Takes a photo or has one picked, and hands it on upright. */
export function usePhotoCapture(
  camera: RefObject<Camera | null>,
  onCaptured: OnCaptured,
  failureAnnouncement: string | undefined,
) {
  const isFocused = useIsFocused();
  const isCapturing = useRef(false);

  const handOn = async (photo: PickedPhoto, origin: PhotoOrigin) => {
    const { uri, width, height } = await normalizeOrientation(photo);
    onCaptured(uri, width, height, origin);
  };

  const capture = async () => {
    if (!isFocused || isCapturing.current || !camera.current) return;
    isCapturing.current = true;
    try {
      const picture = await camera.current.takePicture();
      if (picture) await handOn(picture, 'camera');
    } catch (error) {
      Logger.error('[CameraCapture] capture failed', error);
      if (failureAnnouncement) announce(failureAnnouncement);
    } finally {
      isCapturing.current = false;
    }
  };

  const pickFromGallery = async () => {
    if (!(await ensurePermission('photoLibrary', 'gallery'))) return;
    try {
      const photo = await pickPhoto();
      if (photo) await handOn(photo, 'gallery');
    } catch (error) {
      Logger.error('[CameraCapture] library pick failed', error);
    }
  };

  return { capture, pickFromGallery };
}
