import { isLoaded } from 'expo-font';
import { useSyncExternalStore } from 'react';
import { untilThere } from '@/api/untilThere';
import { loadSymbolFont, SYMBOL_FONT } from '@/platform/symbols';
import { Logger } from '@/utils/logger';
import { createSignal } from '@/utils/signal';

type Status = 'loading' | 'loaded' | 'failed';

let status: Status | undefined;
let hasStarted = false;
const settled = createSignal();

function getStatus(): Status {
  status ??= isLoaded(SYMBOL_FONT) ? 'loaded' : 'loading';
  return status;
}

function settle(next: Status) {
  status = next;
  settled.notify();
}

/** The font loads with the first symbol on screen. */
function load() {
  if (hasStarted || getStatus() !== 'loading') return;
  hasStarted = true;
  const fail = (error: unknown) => {
    Logger.warn(
      `[NativeSymbol] The Material Symbols font (${SYMBOL_FONT}) failed to load; Android/web icons will render as empty boxes.`,
      error,
    );
    settle('failed');
  };
  void untilThere(loadSymbolFont, fail).then(() => settle('loaded'));
}

function subscribe(listener: () => void) {
  load();
  return settled.subscribe(listener);
}

export const useSymbolFontLoaded = () => useSyncExternalStore(subscribe, getStatus) === 'loaded';
