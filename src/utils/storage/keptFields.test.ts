import { flagOr, numberOr } from '@/utils/shape';
import { keptFields } from './keptFields';

const { initial, options } = keptFields({ isOn: flagOr(true), volume: numberOr(5) });
const state = { ...initial, isOpen: true };

test('a store keeps the fields of its shape and no others', () => {
  expect(options.partialize(state)).toEqual({ isOn: true, volume: 5 });
});

test.each([
  [
    { isOn: false, volume: 'loud', isOpen: false },
    { isOn: false, volume: 5, isOpen: true },
  ],
  ['damaged', state],
  [undefined, state],
])('what is odd in the record %o costs nothing else', (stored, restored) => {
  expect(options.merge(stored, state)).toEqual(restored);
});
