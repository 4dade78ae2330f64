interface IdentifyRetryOptions {
  run: () => void;
  /** Whether the app is in use; a retry due while it isn't is left to the return. */
  isActive: () => boolean;
  /** The wait before each retry; the last one repeats. */
  delaysMs: readonly number[];
  maxAttempts: number;
  /** An attempt that has not settled after this time counts as failed. */
  stallMs: number;
  log?: (message: string) => void;
}

/** Decides when a failed attempt is made again. */
export function createIdentifyRetry(options: IdentifyRetryOptions) {
  const { run, isActive, delaysMs, maxAttempts, stallMs, log } = options;
  let failures = 0;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;
  let stallTimer: ReturnType<typeof setTimeout> | undefined;
  let isStalled = false;
  let isDisposed = false;

  const scheduleRetry = () => {
    failures += 1;
    if (failures >= maxAttempts) {
      log?.(`gave up after ${failures} attempts`);
      return;
    }
    const wait = delaysMs[Math.min(failures, delaysMs.length) - 1] ?? 0;
    log?.(`retry ${failures} scheduled in ${wait} ms`);
    retryTimer = setTimeout(() => {
      if (isActive()) run();
    }, wait);
  };

  const reset = () => {
    clearTimeout(retryTimer);
    clearTimeout(stallTimer);
    isStalled = false;
  };

  const unlessDisposed =
    <Args extends unknown[]>(operation: (...args: Args) => void) =>
    (...args: Args) => {
      if (!isDisposed) operation(...args);
    };

  return {
    onStart: unlessDisposed(() => {
      reset();
      stallTimer = setTimeout(() => {
        isStalled = true;
        log?.('attempt did not settle; treating as failed');
        scheduleRetry();
      }, stallMs);
    }),
    onSettled: unlessDisposed((succeeded: boolean) => {
      if (succeeded) {
        reset();
        failures = 0;
        return;
      }
      clearTimeout(stallTimer);
      if (isStalled) {
        isStalled = false;
        return;
      }
      clearTimeout(retryTimer);
      scheduleRetry();
    }),
    onReconnect: unlessDisposed(() => {
      clearTimeout(retryTimer);
      failures = 0;
      run();
    }),
    onForeground: unlessDisposed(() => {
      failures = 0;
    }),
    dispose: () => {
      reset();
      isDisposed = true;
    },
  };
}
