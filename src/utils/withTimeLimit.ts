/** Gets a signal that fires when the time is up, and may set the clock anew with `restart`. */
export type TimedWork<T> = (signal: AbortSignal, restart: (ms: number) => void) => Promise<T>;

/** Does work that may only take so long. */
export async function withTimeLimit<T>(ms: number, work: TimedWork<T>): Promise<T> {
  const deadline = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const restart = (timeLeft: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => deadline.abort(), timeLeft);
  };
  restart(ms);
  try {
    return await work(deadline.signal, restart);
  } finally {
    clearTimeout(timer);
  }
}
