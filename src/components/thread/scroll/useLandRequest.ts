import { useEffect, useRef } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

/** Lands once for each new value that comes from outside. */
export function useLandRequest(
  request: string | undefined,
  land: () => void,
  after?: () => void,
): void {
  const latest = useSyncedRef({ land, after });
  const handled = useRef<string>(undefined);
  useEffect(() => {
    if (request === undefined || request === handled.current) return;
    handled.current = request;
    latest.current.land();
    latest.current.after?.();
  }, [request, latest]);
}
