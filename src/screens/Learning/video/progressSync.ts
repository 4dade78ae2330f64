const LEAVE_DELAY_MS = 500;

export type ProgressTarget = {
  /** Sends the watched percent; absent while it isn't known to which video it belongs. */
  send?: (percent: number) => Promise<{ progress: number }>;
  /** Has everything read again that shows the progress. */
  reread: () => void;
};

/**
 * Keeps the server's share of a watched video in step with the player, and the lists that show it
 * once the student has left. It outlives its screen by as long as that takes.
 */
export function createProgressSync(latest: () => ProgressTarget) {
  let lastPercent: number | undefined;
  /** The highest share that the server has confirmed. */
  let recorded = 0;
  let latestPost = Promise.resolve();
  let hasLeft = false;
  let leaveTimer: ReturnType<typeof setTimeout> | undefined;

  const rereadAfterLeaving = () => {
    if (hasLeft) latest().reread();
  };

  const post = (percent: number) => {
    const { send } = latest();
    if (!send || (percent <= recorded && percent < 100)) return;
    latestPost = send(percent)
      .then(
        ({ progress }) => {
          recorded = Math.max(recorded, progress);
        },
        // The next report sends more than this one would have.
        () => {},
      )
      .then(rereadAfterLeaving);
  };

  const leave = () => {
    hasLeft = true;
    clearTimeout(leaveTimer);
    leaveTimer = setTimeout(() => void latestPost.then(rereadAfterLeaving), LEAVE_DELAY_MS);
  };

  return {
    onProgress: (position: number, duration: number) => {
      if (duration <= 0) return;
      lastPercent = Math.min(Math.max((position / duration) * 100, 0), 100);
      post(lastPercent);
    },
    onEnded: (duration: number) => {
      if (lastPercent === undefined && duration <= 0) return;
      lastPercent = 100;
      post(lastPercent);
    },
    leave,
    stay: () => {
      hasLeft = false;
      clearTimeout(leaveTimer);
    },
    /** The app may not come back. */
    leaveApp: () => {
      if (lastPercent === undefined) return;
      post(lastPercent);
      leave();
    },
  };
}
