import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { CameraPreviewComponent } from './types';

export type { Camera, FlashMode } from './types';

export const CameraPreview: CameraPreviewComponent = ({ ref, onMountError, ...props }) => {
  const view = useRef<CameraView>(null);
  // A picture asked for too early never arrives on Android.
  const isReady = useRef(false);
  const failure = useRef<string>(undefined);

  useImperativeHandle(ref, () => ({
    takePicture: async () => {
      if (isReady.current) return view.current?.takePictureAsync();
      if (failure.current !== undefined) throw new Error(failure.current);
      return undefined;
    },
  }));

  return (
    <CameraView
      {...props}
      ref={view}
      facing="back"
      onCameraReady={() => {
        isReady.current = true;
      }}
      onMountError={(error) => {
        failure.current = error.message;
        onMountError?.(error);
      }}
      style={StyleSheet.absoluteFill}
    />
  );
};
