import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { CameraPreviewComponent } from './types';

export type { Camera, FlashMode } from './types';

export const CameraPreview: CameraPreviewComponent = ({ ref, ...props }) => {
  const view = useRef<CameraView>(null);
  // A picture asked for too early never arrives on Android.
  const isReady = useRef(false);

  useImperativeHandle(ref, () => ({
    takePicture: async () => (isReady.current ? view.current?.takePictureAsync() : undefined),
  }));

  return (
    <CameraView
      {...props}
      ref={view}
      facing="back"
      onCameraReady={() => {
        isReady.current = true;
      }}
      style={StyleSheet.absoluteFill}
    />
  );
};
