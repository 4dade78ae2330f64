import { haptics } from '@/services/haptics';

/** An answer can be felt while it is written: its begin, now and then a tick, and its end. */
export function createStreamingHaptics({ minIntervalMs = 80 } = {}) {
  let lastAt: number | null = null;
  const reset = () => {
    lastAt = null;
  };
  return {
    onChunk() {
      const now = Date.now();
      if (lastAt === null) haptics.rich.received();
      else if (now - lastAt >= minIntervalMs) haptics.rich.streamingTick();
      else return;
      lastAt = now;
    },
    onDone() {
      if (lastAt !== null) haptics.rich.streamingDone();
      reset();
    },
    reset,
  };
}
