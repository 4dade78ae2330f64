import { useCallback, useRef } from 'react';
import { acceptTap, type PressEvent } from '@/platform/doubleTap';

export const DEFAULT_PRESS_GUARD_MS = 500;

type PressHandler<Event> = (event: Event) => unknown;

/**
 * Keeps a double tap from running an action twice, or from also pressing what the first tap has
 * brought into view, and an action that gives a promise from being started again while it runs.
 * With a window of 0, the same control may be pressed again at once.
 */
export function useGuardedPress<Event extends PressEvent | undefined>(
  handler: PressHandler<Event> | null | undefined,
  windowMs: number = DEFAULT_PRESS_GUARD_MS,
): ((event: Event) => void) | undefined {
  const lastAcceptedAt = useRef(Number.NEGATIVE_INFINITY);
  const isInFlight = useRef(false);

  const guarded = useCallback(
    (event: Event) => {
      if (!handler) return;
      if (windowMs <= 0) {
        if (acceptTap(lastAcceptedAt, event)) handler(event);
        return;
      }
      if (isInFlight.current) return;
      const now = Date.now();
      const elapsed = now - lastAcceptedAt.current;
      if (elapsed >= 0 && elapsed < windowMs) return;
      if (!acceptTap(lastAcceptedAt, event)) return;
      lastAcceptedAt.current = now;

      const result = handler(event);
      if (!isThenable(result)) return;
      isInFlight.current = true;
      const release = () => {
        isInFlight.current = false;
        lastAcceptedAt.current = Date.now();
      };
      result.then(release, release);
    },
    [handler, windowMs],
  );

  return handler ? guarded : undefined;
}

function isThenable(value: unknown): value is PromiseLike<unknown> {
  return (
    typeof value === 'object' &&
    value !== null &&
    'then' in value &&
    typeof value.then === 'function'
  );
}
