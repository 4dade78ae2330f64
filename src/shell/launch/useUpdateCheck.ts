import { useEffect } from 'react';
import { showSystemAlert } from '@/platform/systemAlert';
import { findUpdate } from '@/services/updates';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { Logger } from '@/utils/logger';

const FIRST_CHECK_MS = 3000;
const CHECK_INTERVAL_MS = 300_000;

const warn = (error: unknown) => Logger.warn('[updates] failed:', error);

/** Looks for a newer bundle soon after the start and then every few minutes of use. */
export function useUpdateCheck(): void {
  useEffect(() => {
    let lastCheckAt = 0;
    let isCancelled = false;

    async function check() {
      lastCheckAt = Date.now();
      try {
        const offer = await findUpdate();
        if (!offer || isCancelled) return;
        showSystemAlert(offer.title, offer.message, [
          { text: 'Later', style: 'cancel' },
          { text: 'Update', onPress: () => void offer.apply().catch(warn) },
        ]);
      } catch (error) {
        warn(error);
      }
    }
    const checkWhenDue = () => {
      if (Date.now() - lastCheckAt >= CHECK_INTERVAL_MS) void check();
    };

    const first = setTimeout(check, FIRST_CHECK_MS);
    const interval = setInterval(checkWhenDue, CHECK_INTERVAL_MS);
    const unsubscribe = subscribeForegroundEdge(checkWhenDue);
    return () => {
      isCancelled = true;
      clearTimeout(first);
      clearInterval(interval);
      unsubscribe();
    };
  }, []);
}
