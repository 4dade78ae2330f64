/**
 * Runs `work` once when the script thread is idle, at the latest after `timeoutMs` if given.
 * Gives a function that cancels it.
 */
export function requestIdle(work: () => void, timeoutMs?: number): () => void {
  if (typeof requestIdleCallback !== 'function') {
    const timer = setTimeout(work, 0);
    return () => clearTimeout(timer);
  }
  const handle = requestIdleCallback(() => work(), { timeout: timeoutMs });
  return () => cancelIdleCallback(handle);
}
