import { setTimeout as sleep } from 'node:timers/promises';

export type Wait = (milliseconds: number) => Promise<void>;

const TICK = 50;

export type Stage = ReturnType<typeof createStage>;

/** What goes on at the servers by itself, such as an answer being written, at a pace of choice. */
export function createStage() {
  const running = new Set<AbortController>();
  let speed = 1;

  return {
    /** Starts a scene; what comes back stops it wherever it waits. */
    play(scene: (wait: Wait) => Promise<void>): () => void {
      const control = new AbortController();
      const { signal } = control;
      const wait: Wait = async (milliseconds) => {
        for (let left = milliseconds; left > 0; left -= TICK * speed) {
          await sleep(Math.min(TICK, left / speed), undefined, { signal });
        }
      };
      running.add(control);
      scene(wait)
        .catch((error: Error) => {
          if (!signal.aborted) console.error(error);
        })
        .finally(() => running.delete(control));
      return () => control.abort();
    },

    /** 1 is the pace of the real servers; at 0 time stands still. */
    setSpeed: (value: number) => {
      speed = value;
    },

    clear: () => {
      for (const control of running) control.abort();
    },
  };
}
