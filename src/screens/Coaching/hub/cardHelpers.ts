import { onlineManager } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { runBoundedRefetch } from '@/api/retry';

/** "fill" stands in a tile of the grid, "content" is as high as what it shows. */
export type CardLayout = 'content' | 'fill';

/** How many rows a tile has room for while texts have their usual size. */
export const BENTO_FILL_CAPS = { tasks: 4, notes: 4, resources: 3 } as const;

type ListCap = {
  layout?: CardLayout;
  /** Outside of a tile. */
  phoneCap: number;
  fillCap: number;
  /** The system's own, not the app's bounded one: a tile does not grow with its texts. */
  fontScale: number;
};

export const listCap = ({ layout, phoneCap, fillCap, fontScale }: ListCap): number =>
  layout === 'fill' ? Math.max(1, Math.floor(fillCap / Math.max(1, fontScale))) : phoneCap;

export type ListCard = 'upcoming' | 'tasks' | 'notes' | 'resources';

type Stamps = { dataUpdatedAt: number; errorUpdatedAt: number };

export const latestStamp = ({ dataUpdatedAt, errorUpdatedAt }: Stamps): number =>
  Math.max(dataUpdatedAt, errorUpdatedAt);

/**
 * "Try again" of a card. `current` is the query's latest stamp. `retryFailed` means something only
 * in the error face: the retry is over, and nothing has come since.
 */
export function useCardRetry(refetch: () => Promise<Stamps>, current: number) {
  const [isRetrying, setIsRetrying] = useState(false);
  const [settledAt, setSettledAt] = useState<number>();
  const isRunning = useRef(false);
  const attempts = useRef(0);

  const retry = () => {
    if (isRunning.current) return;
    isRunning.current = true;
    attempts.current += 1;
    const attempt = attempts.current;
    setIsRetrying(true);
    setSettledAt(undefined);

    const read = refetch();
    read.then(
      (stamps) => {
        const at = latestStamp(stamps);
        // It may come long after the card has given up on it.
        if (attempt === attempts.current && at > current) setSettledAt(at);
      },
      () => {},
    );
    runBoundedRefetch(() => read, onlineManager.isOnline())
      .catch(() => {})
      .finally(() => {
        isRunning.current = false;
        setIsRetrying(false);
      });
  };
  return { retry, isRetrying, retryFailed: !isRetrying && settledAt === current };
}
