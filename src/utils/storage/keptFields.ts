import type { ObjectEntries } from 'valibot';
import { readAnswer, readAs, shape } from '@/utils/shape';

/**
 * The fields that a store keeps on the device, for `persist`. Their shape says what a store begins
 * with, which also takes the place of what is damaged or missing in the record.
 */
export function keptFields<Entries extends ObjectEntries>(entries: Entries) {
  const schema = shape(entries);
  const initial = readAs(schema, {});
  type Fields = typeof initial;
  const names = Object.keys(entries) as (keyof Fields)[];
  return {
    initial,
    options: {
      partialize: (state: Fields) =>
        Object.fromEntries(names.map((name) => [name, state[name]])) as Fields,
      merge: <State extends Fields>(stored: unknown, state: State): State => ({
        ...state,
        ...readAnswer(schema, stored),
      }),
    },
  };
}
