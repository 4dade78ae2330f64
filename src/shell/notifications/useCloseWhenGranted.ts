import { useEffect, useEffectEvent, useRef } from 'react';
import type { KnownPermissionState } from '@/services/permissions/types';

/** Calls back once when notifications turn out to be on; true when they were from the start. */
export function useCloseWhenGranted(
  status: KnownPermissionState | null,
  failed: boolean,
  onGranted: (fromFirstRead: boolean) => void,
): void {
  const handleGranted = useEffectEvent(onGranted);
  const isDone = useRef(false);
  const wasOtherwise = useRef(false);
  useEffect(() => {
    if (status === 'granted' && !isDone.current) {
      isDone.current = true;
      handleGranted(!wasOtherwise.current);
    }
    if (status !== null || failed) wasOtherwise.current = true;
  }, [status, failed]);
}
