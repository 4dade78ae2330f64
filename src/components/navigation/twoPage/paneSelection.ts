import { useState, useSyncExternalStore } from 'react';
import { createSignal } from '@/utils/signal';

/** The item a list screen shows on its right page. */
export type PaneSelection<Item> = {
  get: () => Item | undefined;
  select: (item: Item | undefined) => void;
  subscribe: (listener: () => void) => () => void;
};

export function createPaneSelection<Item>(): PaneSelection<Item> {
  let selected: Item | undefined;
  const { subscribe, notify } = createSignal();
  return {
    get: () => selected,
    select: (item) => {
      if (item === selected) return;
      selected = item;
      notify();
    },
    subscribe,
  };
}

export function usePaneSelectionStore<Item>(): PaneSelection<Item> {
  const [store] = useState(() => createPaneSelection<Item>());
  return store;
}

export function usePaneSelected<Item>(store: PaneSelection<Item>): Item | undefined {
  return useSyncExternalStore(store.subscribe, store.get);
}
