/**
 * The operation's outcome, or a failure with `message` as soon as the signal fires: a stalled
 * operation may never notice the signal itself. Nothing is started on a signal that has fired.
 */
export function raceAbort<T>(
  signal: AbortSignal,
  operation: () => Promise<T>,
  message: string,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const onAbort = () => reject(new Error(message));
    if (signal.aborted) {
      onAbort();
      return;
    }
    signal.addEventListener('abort', onAbort, { once: true });
    operation()
      .then(resolve, reject)
      .finally(() => signal.removeEventListener('abort', onAbort));
  });
}
