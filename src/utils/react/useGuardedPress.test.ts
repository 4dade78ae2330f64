import { renderHook } from '@testing-library/react-native';
import { useGuardedPress } from './useGuardedPress';

beforeEach(() => jest.useFakeTimers({ now: 1_000_000 }));
afterEach(() => jest.useRealTimers());

function pressAt(times: number[], handler: () => unknown, windowMs?: number) {
  const { result } = renderHook(() => useGuardedPress(handler, windowMs));
  const start = Date.now();
  for (const time of times) {
    jest.setSystemTime(start + time);
    result.current?.(undefined);
  }
}

it.each([
  { what: 'drops presses inside the window', times: [0, 100, 499, 500], runs: 2 },
  { what: 'lets a press through after the clock was set back', times: [0, -60_000], runs: 2 },
  { what: 'is off with a window of 0', times: [0, 1, 2], windowMs: 0, runs: 3 },
])('$what', ({ times, windowMs, runs }) => {
  const handler = jest.fn();
  pressAt(times, handler, windowMs);
  expect(handler).toHaveBeenCalledTimes(runs);
});

it.each(['fulfilled', 'rejected'])(
  'holds until a promise is %s, and a window longer',
  async (outcome) => {
    const handler = jest.fn(
      () =>
        new Promise<void>((resolve, reject) => {
          setTimeout(() => (outcome === 'fulfilled' ? resolve() : reject(new Error())), 2000);
        }),
    );
    const { result } = renderHook(() => useGuardedPress(handler));
    const press = () => result.current?.(undefined);
    press();
    await jest.advanceTimersByTimeAsync(1999);
    press();
    await jest.advanceTimersByTimeAsync(1);
    press();
    await jest.advanceTimersByTimeAsync(499);
    press();
    expect(handler).toHaveBeenCalledTimes(1);
    await jest.advanceTimersByTimeAsync(1);
    press();
    expect(handler).toHaveBeenCalledTimes(2);
  },
);

it('keeps its window when the handler is replaced, and gives none for none', () => {
  const first = jest.fn();
  const second = jest.fn();
  const { result, rerender } = renderHook(
    ({ handler }: { handler?: () => void }) => useGuardedPress(handler),
    { initialProps: { handler: first as (() => void) | undefined } },
  );
  result.current?.(undefined);
  rerender({ handler: second });
  result.current?.(undefined);
  expect(second).not.toHaveBeenCalled();
  rerender({ handler: undefined });
  expect(result.current).toBeUndefined();
});
