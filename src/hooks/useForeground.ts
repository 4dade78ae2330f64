import { useMountEffect } from '@/hooks/useMountEffect';
import { useSyncedRef } from '@/hooks/useSyncedRef';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';

/** Runs the latest callback on every return from the background while the component is mounted. */
export function useForeground(callback: () => void): void {
  const latest = useSyncedRef(callback);
  useMountEffect(() => subscribeForegroundEdge(() => latest.current()));
}
