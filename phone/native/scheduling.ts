import type { Callable } from '../realm';
import type { Area } from './area';

export const scheduling: Area = () => ({
  turbo: {
    NativeMicrotasksCxx: { queueMicrotask: (act: Callable) => queueMicrotask(() => act()) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (act: Callable) =>
        setTimeout(() => act({ didTimeout: false, timeRemaining: () => 10 }), 5),
      cancelIdleCallback: (timer: NodeJS.Timeout) => clearTimeout(timer),
    },
  },
});
