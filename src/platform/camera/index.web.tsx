import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { paint, storeJpeg } from '@/platform/browser/canvasImage';
import type { CameraPreviewComponent } from './types';

export type { Camera, FlashMode } from './types';

/** As sharp as the camera can; a browser left to itself gives 640 by 480. */
const BACK_CAMERA = {
  facingMode: 'environment',
  width: { ideal: 3840 },
  height: { ideal: 2160 },
};

const stop = (stream: MediaStream) => {
  for (const track of stream.getTracks()) track.stop();
};

export const CameraPreview: CameraPreviewComponent = ({ ref, onMountError }) => {
  const video = useRef<HTMLVideoElement>(null);
  const failure = useRef<string>(undefined);
  const reportFailure = useEffectEvent((error: unknown) => {
    const message = String(error);
    failure.current = message;
    onMountError?.({ message });
  });

  useEffect(() => {
    let isMounted = true;
    let running: MediaStream | undefined;
    const start = async () => {
      const stream = await navigator.mediaDevices.getUserMedia({ video: BACK_CAMERA });
      if (!isMounted || !video.current) return stop(stream);
      running = stream;
      video.current.srcObject = stream;
    };
    start().catch((error) => {
      if (isMounted) reportFailure(error);
    });
    return () => {
      isMounted = false;
      if (running) stop(running);
    };
  }, []);

  useImperativeHandle(ref, () => ({
    takePicture: async () => {
      if (failure.current !== undefined) throw new Error(failure.current);
      const preview = video.current;
      if (!preview || preview.readyState < preview.HAVE_CURRENT_DATA) return undefined;
      const picture = paint(preview.videoWidth, preview.videoHeight, (context) =>
        context.drawImage(preview, 0, 0),
      );
      return storeJpeg(picture, 1);
    },
  }));

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      className="absolute inset-0 size-full object-cover"
    />
  );
};
