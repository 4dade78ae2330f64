import { useCallback, useEffect, useRef } from 'react';

/**
 * Runs a navigation on the next animation frame; of several in one frame only the last, and none
 * once the screen has gone.
 */
export function useDeferredNavigation(): (navigate: () => void) => void {
  const request = useRef<number>(undefined);
  const cancel = useCallback(() => {
    if (request.current !== undefined) cancelAnimationFrame(request.current);
    request.current = undefined;
  }, []);
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
      cancel();
    };
  }, [cancel]);
  return useCallback(
    (navigate) => {
      cancel();
      if (isGone.current) return;
      request.current = requestAnimationFrame(() => {
        request.current = undefined;
        navigate();
      });
    },
    [cancel],
  );
}
