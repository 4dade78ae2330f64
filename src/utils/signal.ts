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

/** One end for several subscriptions. */
export const endTogether =
  (...ends: (() => void)[]): (() => void) =>
  () => {
    for (const end of ends) end();
  };
