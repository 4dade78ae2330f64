import { act, renderHook } from '@testing-library/react-native';
import { useDeferredCheckedOrder } from './useDeferredCheckedOrder';

/** "A b C": three items of which the one in small print is completed. */
const itemsOf = (letters: string) =>
  letters.split(' ').map((letter) => ({
    id: letter.toUpperCase(),
    checked: letter === letter.toLowerCase(),
  }));

function showItems(letters: string) {
  const { result, rerender } = renderHook(
    (shown: string) => useDeferredCheckedOrder(itemsOf(shown), 500, true),
    { initialProps: letters },
  );
  return { show: rerender, order: () => result.current.map(({ id }) => id).join(' ') };
}

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('what is completed stays for a moment, then goes below the open ones', () => {
  const list = showItems('A b C');
  expect(list.order()).toBe('A C B');
  list.show('a b C');
  wait(300);
  list.show('a b c');
  wait(499);
  expect(list.order()).toBe('A C B');
  wait(1);
  expect(list.order()).toBe('A B C');
});

test('what is new comes last at first, what is gone leaves at once', () => {
  const list = showItems('A b C');
  list.show('b C D');
  expect(list.order()).toBe('C B D');
  wait(500);
  expect(list.order()).toBe('C D B');
});

test('another list is in order from the start', () => {
  const list = showItems('A b');
  list.show('a b');
  list.show('x Y');
  expect(list.order()).toBe('Y X');
  wait(500);
  expect(list.order()).toBe('Y X');
});
