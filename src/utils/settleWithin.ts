import { Logger } from './logger';

export type Settled<Value> = { timedOut: false; value: Value } | { timedOut: true };

/**
 * Waits for an operation that may never settle. What comes after the bound is
 * too late to count.
 */
export function settleWithin<Value>(
  operation: Promise<Value>,
  boundMs: number,
  service: string,
): Promise<Settled<Value>> {
  return new Promise((resolve, reject) => {
    let timedOut = false;
    const timer = setTimeout(() => {
      timedOut = true;
      resolve({ timedOut });
    }, boundMs);
    operation.then(
      (value) => {
        clearTimeout(timer);
        resolve({ timedOut: false, value });
      },
      (error) => {
        clearTimeout(timer);
        if (timedOut) Logger.log(`${service}: late rejection after timeout`, error);
        else reject(error);
      },
    );
  });
}
