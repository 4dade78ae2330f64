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

describe('a press soon after that of another control', () => {
  let start = 0;
  beforeEach(() => {
    start += 10_000;
  });
  const touch = (afterMs: number, pageX = 100, pageY = 200) => ({
    nativeEvent: { pageX, pageY, timestamp: start + afterMs },
  });
  const click = (afterMs: number, detail: number) => ({
    nativeEvent: { pageX: 100, pageY: 200, timeStamp: start + afterMs, detail },
  });

  it.each([
    { what: 'is dropped near it', second: () => touch(299, 120, 220), runs: 0 },
    { what: 'is dropped without a window too', second: () => touch(150), windowMs: 0, runs: 0 },
    { what: 'is dropped in a browser', second: () => click(150, 2), runs: 0 },
    { what: 'passes a moment later', second: () => touch(300), runs: 1 },
    { what: 'passes elsewhere', second: () => touch(150, 100, 230), runs: 1 },
    { what: 'passes when a screen reader makes it', second: () => ({ nativeEvent: {} }), runs: 1 },
    { what: 'passes when a key makes it', second: () => click(150, 0), runs: 1 },
  ])('$what', ({ second, windowMs, runs }) => {
    const handler = jest.fn();
    const { result: first } = renderHook(() => useGuardedPress(jest.fn()));
    const { result: other } = renderHook(() => useGuardedPress(handler, windowMs));
    first.current?.(touch(0));
    other.current?.(second());
    expect(handler).toHaveBeenCalledTimes(runs);
  });

  it('is not held against the first control, nor against the next try', () => {
    const [first, other] = [jest.fn(), jest.fn()];
    const { result: firstPress } = renderHook(() => useGuardedPress(first, 0));
    const { result: otherPress } = renderHook(() => useGuardedPress(other));
    for (const afterMs of [0, 100, 200]) firstPress.current?.(touch(afterMs));
    for (const afterMs of [300, 500]) otherPress.current?.(touch(afterMs));
    expect(first).toHaveBeenCalledTimes(3);
    expect(other).toHaveBeenCalledTimes(1);
  });
});
