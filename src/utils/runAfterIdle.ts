/** Runs the function at the next idle moment of the script thread, unless cancelled before. */
export function runAfterIdle(run: () => void): { cancel: () => void } {
  if (typeof requestIdleCallback !== 'function') {
    const timer = setTimeout(run, 0);
    return { cancel: () => clearTimeout(timer) };
  }
  const request = requestIdleCallback(() => run());
  return { cancel: () => cancelIdleCallback(request) };
}
