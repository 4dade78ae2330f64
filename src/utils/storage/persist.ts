import type { StateCreator } from 'zustand';
import {
  type PersistOptions,
  persist as persistAlone,
  type StorageValue,
} from 'zustand/middleware';
import { onWrittenElsewhere } from './stores';

type Options<State, Kept> = PersistOptions<State, Kept> & {
  /** How a store that is in use takes up the record, where `merge` is meant for a start alone. */
  takeUp?: (stored: unknown, state: State) => State;
};

/**
 * The library's own function, whose stores write their whole record from memory. So that this undoes
 * nothing, a store takes up what another window of the app has written.
 */
export function persist<State, Kept = State>(
  initializer: StateCreator<State, [['zustand/persist', unknown]]>,
  options: Options<NoInfer<State>, Kept>,
): StateCreator<State, [], [['zustand/persist', Kept]]> {
  const {
    name,
    storage,
    version = 0,
    merge = (stored, state) => ({ ...state, ...(stored as Kept) }),
  } = options;
  const { takeUp = merge } = options;
  const create = persistAlone(initializer, options);
  return (set, get, store) => {
    onWrittenElsewhere(name, () => {
      const record = storage?.getItem(name) as StorageValue<Kept> | null | undefined;
      // A window may still run another version of the app.
      if (record?.version !== version) return;
      set(takeUp(record.state, get()), true);
    });
    return create(set, get, store);
  };
}
