import { useEffect, useRef } from 'react';
import {
  ensurePermission,
  type PermissionState,
  type PrimingOptions,
} from '@/services/permissions';

/** Asks for the camera once, when the screen opens without the permission. */
export function useEnsureCameraOnEntry(
  state: PermissionState,
  entryPoint: string,
  options: PrimingOptions | undefined,
  skip: boolean,
): void {
  const hasActed = useRef(false);
  useEffect(() => {
    if (hasActed.current || state === 'granted' || state === 'unknown') return;
    hasActed.current = true;
    if (!skip) void ensurePermission('camera', entryPoint, options);
  }, [state, entryPoint, options, skip]);
}
