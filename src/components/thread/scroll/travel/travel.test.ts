import { act } from '@testing-library/react-native';
import type { ListRef } from '@/components/ui/list';
import { createSignal } from '@/utils/signal';
import type { KeyboardSettleEvent, ThreadKeyboard } from '../../threadKeyboard';
import { createTravelDriver } from './createTravelDriver';
import { reserveFreeEndOffset, travelTargetOffset } from './travelOffsets';

const lengths = { contentLength: 3000, scrollLength: 700, keyboardInset: 300, reserveSize: 500 };
const row = { ...lengths, positionAtIndex: 1200, paddingTop: 0, headerSize: 52, viewOffset: 0 };

test.each([
  ['a row goes to the top', travelTargetOffset(row), 1252],
  ['below a header', travelTargetOffset({ ...row, viewOffset: 56 }), 1196],
  [
    'as far as the space for its answer goes',
    travelTargetOffset({ ...row, positionAtIndex: 2500 }),
    2300,
  ],
  ['or the content', travelTargetOffset({ ...row, positionAtIndex: 2500, reserveSize: 0 }), 2000],
  ['without that space the list ends at the keyboard', reserveFreeEndOffset(lengths), 2100],
  ['or at the content', reserveFreeEndOffset({ ...lengths, keyboardInset: 0 }), 1800],
  ['which may be short', reserveFreeEndOffset({ ...lengths, contentLength: 600 }), 0],
])('%s', (_, offset, expected) => expect(offset).toBe(expected));

describe('a travel', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  function setUp({ progress = 0 } = {}) {
    const settled = createSignal<KeyboardSettleEvent>();
    const state = { contentLength: 3000, scrollLength: 700, positionAtIndex: () => 1200 };
    const list = { getState: () => state, cancelScroll: jest.fn(), scrollToIndex: jest.fn() };
    const ends: ((hasArrived: boolean) => void)[] = [];
    const ramp = {
      attach() {},
      start: jest.fn((_: number, end: (hasArrived: boolean) => void) => void ends.push(end)),
      stop: jest.fn(),
    };
    const keyboard = {
      progress: { get: () => progress },
      inCurve: { get: () => false },
      onSettle: settled.subscribe,
    };
    const onLanded = jest.fn();
    const driver = createTravelDriver(
      () => ({
        list: list as unknown as ListRef,
        keyboard: keyboard as unknown as ThreadKeyboard,
        paddingTop: 0,
        headerSize: 0,
        reserveSize: 500,
        keyboardInset: 0,
        onLanded,
      }),
      ramp,
    );
    return { driver, ramp, ends, settled, state, onLanded };
  }

  const toQuestion = { index: 4, viewOffset: 0, afterSend: true };

  it('starts when the keyboard has closed after a send, or has not for too long', async () => {
    const { driver, ramp, settled } = setUp({ progress: 1 });
    driver.drive(toQuestion);
    settled.notify({ height: 300, progress: 0.4 });
    expect(ramp.start).not.toHaveBeenCalled();
    settled.notify({ height: 0, progress: 0 });
    expect(ramp.start).toHaveBeenCalledTimes(1);

    driver.drive(toQuestion);
    await act(() => jest.advanceTimersByTimeAsync(599));
    expect(ramp.start).toHaveBeenCalledTimes(1);
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(ramp.start).toHaveBeenCalledTimes(2);
  });

  it('ends when the student takes over or another begins, and only then has not arrived', async () => {
    const { driver, ramp, ends, onLanded } = setUp();
    const first = driver.drive(toQuestion);
    const second = driver.drive({ ...toQuestion, index: 5 });
    await expect(first).resolves.toBe(false);
    ends[0]?.(true);
    expect(driver.driving()).toBe(true);
    driver.cancel();
    await expect(second).resolves.toBe(false);
    expect(ramp.stop).toHaveBeenCalled();
    expect(onLanded).not.toHaveBeenCalled();
  });

  it('follows an end that moves while the space above it closes', async () => {
    const { driver, ramp, ends, state } = setUp();
    const collapsed = driver.collapse();
    state.contentLength = 3040;
    await act(async () => ends[0]?.(true));
    expect(ramp.start.mock.calls.map(([offset]) => offset)).toEqual([1800, 1840]);
    ends[1]?.(true);
    await expect(collapsed).resolves.toBe(true);
  });
});
