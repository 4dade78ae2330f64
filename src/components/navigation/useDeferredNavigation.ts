import { useCallback, useEffect, useRef } from 'react';

/** Runs a navigation on the next animation frame; of several in one frame only the last. */
export function useDeferredNavigation(): (navigate: () => void) => void {
  const request = useRef<number>(undefined);
  const cancel = useCallback(() => {
    if (request.current !== undefined) cancelAnimationFrame(request.current);
    request.current = undefined;
  }, []);
  useEffect(() => cancel, [cancel]);
  return useCallback(
    (navigate) => {
      cancel();
      request.current = requestAnimationFrame(() => {
        request.current = undefined;
        navigate();
      });
    },
    [cancel],
  );
}
