import { act, renderHook } from '@testing-library/react-native';
import { useDeadlinePassed } from './useDeadlinePassed';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  { moment: 'just now', offset: 0, after: 30_000 },
  { moment: '20 s ago', offset: -20_000, after: 10_000 },
  { moment: 'an hour ago', offset: -3_600_000, after: 0 },
  { moment: 'in an hour, by another clock', offset: 3_600_000, after: 30_000 },
])('30 s after $moment', ({ offset, after }) => {
  const deadline = Date.now() + offset + 30_000;
  const { result } = renderHook(() => useDeadlinePassed(deadline, 30_000));
  if (after > 0) {
    act(() => jest.advanceTimersByTime(after - 1));
    expect(result.current).toBe(false);
    act(() => jest.advanceTimersByTime(1));
  }
  expect(result.current).toBe(true);
});
