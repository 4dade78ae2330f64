/** Callbacks of which any may come or go while they are being called. */
export function createSignal<Value = void>() {
  const listeners = new Set<(value: Value) => void>();
  return {
    subscribe(listener: (value: Value) => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    notify(value: Value) {
      for (const listener of [...listeners]) listener(value);
    },
  };
}

/** A signal whose values wait while nobody listens, for the first who does. */
export function createHeldSignal<Value>() {
  const signal = createSignal<Value>();
  const held: Value[] = [];
  let listeners = 0;
  return {
    subscribe(listener: (value: Value) => void): () => void {
      const stop = signal.subscribe(listener);
      listeners += 1;
      for (const value of held.splice(0)) listener(value);
      return () => {
        listeners -= 1;
        stop();
      };
    },
    notify(value: Value) {
      if (listeners > 0) signal.notify(value);
      else held.push(value);
    },
    clear() {
      held.length = 0;
    },
  };
}

/** One end for several subscriptions. */
export const endTogether =
  (...ends: (() => void)[]): (() => void) =>
  () => {
    for (const end of ends) end();
  };
