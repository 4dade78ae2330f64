import { act, renderHook } from '@testing-library/react-native';
import { useRowMotion } from './useRowMotion';

const list = (ids: string) => [...ids].map((id) => ({ id }));
const read = (ids: readonly { id: string }[]) => ids.map(({ id }) => id).join('');

beforeEach(() => jest.useFakeTimers());

it.each([
  ['leaves', 'abcd', 'acd', 'leaving', 'abcd'],
  ['leaves at the end', 'abc', 'ab', 'leaving', 'abc'],
  ['comes back', 'acd', 'abcd', 'entering', 'abcd'],
  ['moves', 'abcd', 'bacd', undefined, 'bacd'],
  ['belongs to another list', 'abcd', 'xyz', undefined, 'xyz'],
])('a row that %s', (_case, before, after, phase, shown) => {
  const { result, rerender } = renderHook(useRowMotion<{ id: string }>, {
    initialProps: list(before),
  });
  rerender(list(after));
  expect([result.current.motion?.phase, read(result.current.rows)]).toEqual([phase, shown]);

  // The server's answer to the change doesn't cut it short.
  rerender(list(after));
  expect(read(result.current.rows)).toBe(shown);
  act(() => jest.runAllTimers());
  expect([result.current.motion, read(result.current.rows)]).toEqual([undefined, after]);
});
