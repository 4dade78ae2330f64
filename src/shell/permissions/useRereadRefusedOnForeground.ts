import { useEffect, useEffectEvent } from 'react';
import { onForeground, type PermissionState, readPermission } from '@/services/permissions';
import type { PrimingRequest } from '@/services/permissions/primingStore';
import { isStillPending } from './primingProgress';

/** Reads a refused permission again on every return to the app: the settings may have changed it. */
export function useRereadRefusedOnForeground(
  request: PrimingRequest,
  onRead: (state: PermissionState, fromBackground: boolean) => void,
): void {
  const handleRead = useEffectEvent(onRead);
  const isRefused = request.face === 'refused';

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another face starts or ends the watch
  useEffect(() => {
    if (!isRefused) return;
    let isStopped = false;
    const unsubscribe = onForeground(async (fromBackground) => {
      const state = await readPermission(request.kind);
      if (!isStopped && isStillPending(request)) handleRead(state, fromBackground);
    });
    return () => {
      isStopped = true;
      unsubscribe();
    };
  }, [isRefused]);
}
