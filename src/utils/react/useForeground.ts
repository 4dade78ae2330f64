import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useMountEffect } from './useMountEffect';
import { useSyncedRef } from './useSyncedRef';

/** Runs the latest callback on every return from the background while the component is mounted. */
export function useForeground(callback: () => void): void {
  const latest = useSyncedRef(callback);
  useMountEffect(() => subscribeForegroundEdge(() => latest.current()));
}
