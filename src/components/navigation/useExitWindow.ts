import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { Logger } from '@/utils/logger';

type Navigate = () => void;

/**
 * A short time in which a locked screen lets its own navigation pass. `isOpen` lifts the lock in
 * the render before the navigation runs, and falls back one frame after the last `exit`.
 */
export function useExitWindow(): { isOpen: boolean; exit: (navigate: Navigate) => void } {
  const queue = useRef<Navigate[]>([]);
  const [token, setToken] = useState<number>();

  const exit = useCallback((navigate: Navigate) => {
    queue.current.push(navigate);
    setToken((current) => (current ?? 0) + 1);
  }, []);

  useLayoutEffect(() => {
    if (token === undefined) return undefined;
    for (const navigate of queue.current.splice(0)) {
      try {
        navigate();
      } catch (error) {
        setToken(undefined);
        Logger.error(
          "[VYO-2075] useNavigationBusyLock: exit() go threw — the prevention is restored; the caller's exit watchdog releases the lock",
          error,
        );
      }
    }
    const frame = requestAnimationFrame(() => setToken(undefined));
    return () => cancelAnimationFrame(frame);
  }, [token]);

  return { isOpen: token !== undefined, exit };
}
