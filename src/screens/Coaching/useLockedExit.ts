import { useCallback, useEffect, useState } from 'react';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';
import { useExitWatchdog } from '@/components/navigation/useExitWatchdog';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { Logger } from '@/utils/logger';

const WATCHDOG_MS = 1500;
const CONSEQUENCE = 'releasing the lock instead of trapping the student';

type LockedExitOptions = {
  /** Who leaves, for the log. */
  owner: string;
  /** The screen draws its own control on the left. */
  customLeft?: boolean;
  /** Also counts as stuck beneath another screen. */
  whileBlurred?: boolean;
};

/**
 * Locks a busy screen, and gives the way out for the screen itself. A step that leads nowhere ends
 * the lock for good: a student is never trapped.
 */
export function useLockedExit(
  isBusy: boolean,
  { owner, customLeft, whileBlurred }: LockedExitOptions,
) {
  const [isReleased, setIsReleased] = useState(false);
  const isLocked = isBusy && !isReleased;
  const { exit } = useNavigationBusyLock(isLocked, { customLeft });
  const defer = useDeferredNavigation();
  const watchdog = useExitWatchdog({ whileBlurred });

  const leave = useCallback(
    (name: string, step: () => void) => {
      const release = (what: string, error?: unknown) => {
        Logger.error(`[VYO-2075] ${owner}: ${what} — ${CONSEQUENCE}`, error);
        setIsReleased(true);
      };
      defer(() => {
        try {
          exit(step);
        } catch (error) {
          release(`deferred ${name} threw`, error);
          return;
        }
        watchdog.arm(WATCHDOG_MS, () =>
          release(`the deferred ${name} dispatched but the screen never left`),
        );
      });
    },
    [owner, exit, defer, watchdog],
  );
  useEffect(() => watchdog.clear, [watchdog]);
  return { isLocked, leave };
}
