import { useEffect } from 'react';
import { screenBrightness } from '@/platform/screenBrightness';
import { subscribeAppLifecycle } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';

/** One after the other, over all visits: what was asked for last is what the screen is left with. */
let lastStep: Promise<void> = Promise.resolve();

/** Keeps the screen as bright as it gets while the caller is shown, so that others can scan it. */
export function useMaxScreenBrightness(): void {
  useEffect(() => {
    let isMounted = true;
    let isRaised = false;

    const raise = () => {
      lastStep = lastStep.then(async () => {
        if (isRaised || !isMounted) return;
        isRaised = true;
        await screenBrightness
          .raise()
          .catch((error) => Logger.warn('Failed to raise brightness:', error));
      });
    };
    const restore = () => {
      lastStep = lastStep.then(async () => {
        isRaised = false;
        await screenBrightness
          .restore()
          .catch((error) => Logger.warn('Failed to restore brightness:', error));
      });
    };

    raise();
    const unsubscribe = subscribeAppLifecycle((phase) =>
      phase === 'background' ? restore() : raise(),
    );
    return () => {
      isMounted = false;
      unsubscribe();
      restore();
    };
  }, []);
}
