import { useIsFocused } from 'expo-router';
import { type RefObject, useRef, useState } from 'react';
import { ErrorToast } from '@/components/ui/Toast';
import { useTranslation } from '@/localization';
import type { Camera } from '@/platform/camera';
import { removeQuietly } from '@/platform/files/removeQuietly';
import type { EditedImage } from '@/platform/imageEditor';
import { type PickedPhoto, pickPhoto } from '@/platform/photoLibrary';
import { ensurePermission } from '@/services/permissions';
import { Logger } from '@/utils/logger';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { normalizeOrientation } from './normalizeOrientation';

export type PhotoOrigin = 'camera' | 'gallery';
export type OnCaptured = (uri: string, width: number, height: number, origin: PhotoOrigin) => void;

/** Takes a photo or has one picked, and hands it on upright. */
export function usePhotoCapture(
  camera: RefObject<Camera | null>,
  onCaptured: OnCaptured,
  failureText: string | undefined,
) {
  const { t } = useTranslation();
  const isFocused = useIsFocused();
  const isCapturing = useRef(false);
  const isOpen = useRef(false);
  const [isPreparing, setIsPreparing] = useState(false);
  useMountEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  });

  /** A photo that is ready only after the student has left leads nowhere any more. */
  const handOn = ({ uri, width, height }: EditedImage, origin: PhotoOrigin) => {
    if (isOpen.current) onCaptured(uri, width, height, origin);
  };

  const prepare = async (photo: PickedPhoto) => {
    setIsPreparing(true);
    try {
      return await normalizeOrientation(photo);
    } finally {
      setIsPreparing(false);
    }
  };

  const capture = async () => {
    if (!isFocused || isCapturing.current || !camera.current) return;
    isCapturing.current = true;
    try {
      const picture = await camera.current.takePicture();
      if (!picture) return;
      const photo = await prepare(picture);
      if (photo.uri !== picture.uri) removeQuietly(picture.uri);
      handOn(photo, 'camera');
    } catch (error) {
      Logger.error('[CameraCapture] capture failed', error);
      if (failureText && isOpen.current) ErrorToast(failureText);
    } finally {
      isCapturing.current = false;
    }
  };

  const pickFromGallery = async () => {
    if (!(await ensurePermission('photoLibrary', 'gallery'))) return;
    try {
      const photo = await pickPhoto();
      if (photo) handOn(await prepare(photo), 'gallery');
    } catch (error) {
      Logger.error('[CameraCapture] library pick failed', error);
      if (isOpen.current) ErrorToast(t('v3.chat.attachment.invalidType'));
    }
  };

  return { capture, pickFromGallery, isPreparing };
}
