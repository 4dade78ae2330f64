import { subscribeForegroundEdge } from './appLifecycle';
import { networkStatus } from './networkStatus';
import { endTogether } from './signal';

type Hint = { subscribe: (listener: () => void) => () => void };

/** Waits, but not beyond the moment at which another try is more likely to succeed. */
export function untilNextTry(ms: number, ...hints: Hint[]): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(end, ms);
    const stop = endTogether(
      networkStatus.subscribe(end),
      subscribeForegroundEdge(end),
      ...hints.map((hint) => hint.subscribe(end)),
    );
  });
}
