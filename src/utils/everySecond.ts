import { createSignal } from './signal';

/** So long after the clock's whole seconds that a timer which rings late never skips one. */
const OFFSET_MS = 50;

const ticks = createSignal();
let listeners = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

function tick(): void {
  timer = setTimeout(tick, 1000 - ((Date.now() - OFFSET_MS) % 1000));
  ticks.notify();
}

/** Calls back on every new second. One timer serves all who count. */
export function subscribeSeconds(onSecond: () => void): () => void {
  const unsubscribe = ticks.subscribe(onSecond);
  listeners += 1;
  if (listeners === 1) timer = setTimeout(tick, 1000 - ((Date.now() - OFFSET_MS) % 1000));
  return () => {
    unsubscribe();
    listeners -= 1;
    if (listeners === 0) clearTimeout(timer);
  };
}
