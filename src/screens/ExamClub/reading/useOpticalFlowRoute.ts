import { useCallback, useRef } from 'react';
import { useOpticalFlowStore } from '@/data/examClub/opticalFlowStore';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { restartOpticalCapture } from '../flow';

/**
 * For a step that lives on a photo: without one, as after a restart, the camera takes its place.
 * Gives the way to drop the photo together with the step, which shows it to the end.
 */
export function useOpticalFlowRoute(metaId: number, hasPhoto: boolean) {
  const dropped = useRef<string>(undefined);
  useMountEffect(() => {
    if (!hasPhoto) restartOpticalCapture(metaId);
    return () => {
      if (dropped.current) useOpticalFlowStore.getState().release(dropped.current);
    };
  });
  const releaseOnLeave = useCallback((imageUri: string) => {
    dropped.current = imageUri;
  }, []);
  return { releaseOnLeave };
}
