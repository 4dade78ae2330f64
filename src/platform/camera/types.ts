import type { ComponentType, Ref } from 'react';
import type { EditedImage } from '@/platform/imageEditor';

export type FlashMode = 'off' | 'auto' | 'on';

export interface Camera {
  /** Nothing while the preview is still starting; rejects when it could not, or the camera fails. */
  takePicture: () => Promise<EditedImage | undefined>;
}

export interface CameraPreviewProps {
  ref: Ref<Camera>;
  flash: FlashMode;
  /** iOS only: "on" focuses once and holds, "off" leaves the focus to the camera. */
  autofocus?: 'on' | 'off';
  onMountError?: (error: { message: string }) => void;
}

/** The back camera, filling its parent; it runs as long as this is mounted. */
export type CameraPreviewComponent = ComponentType<CameraPreviewProps>;
