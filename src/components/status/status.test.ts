import { act, renderHook } from '@testing-library/react-native';
import { announce } from '@/platform/screenReader';
import { showSystemAlert } from '@/platform/systemAlert';
import { acknowledgeAlert, isSearchableQuery, useSettledQuery, useSpokenStatus } from './';

jest.mock('@/platform/screenReader', () => ({ announce: jest.fn() }));
jest.mock('@/platform/systemAlert', () => ({ showSystemAlert: jest.fn() }));

test('a status is spoken when it shows up, not when the screen is drawn again', () => {
  const { rerender } = renderHook(useSpokenStatus, { initialProps: 'Offline' as string | null });
  rerender('Offline');
  expect(announce).toHaveBeenCalledTimes(1);
  rerender(null);
  rerender('Offline');
  expect(announce).toHaveBeenCalledTimes(2);
});

test('an alert is acknowledged by its button and by going away', () => {
  const onAcknowledge = jest.fn();
  acknowledgeAlert('Full', 'The lesson is full.', { onAcknowledge });
  const [, , buttons, options] = jest.mocked(showSystemAlert).mock.lastCall ?? [];
  expect(buttons?.map(({ text }) => text)).toEqual(['OK']);
  expect(options?.cancelable).toBe(true);
  buttons?.[0]?.onPress?.();
  options?.onDismiss?.();
  expect(onAcknowledge).toHaveBeenCalledTimes(2);
});

describe('a typed query', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('settles once it has rested, and is gone at once when cleared', () => {
    const { result, rerender } = renderHook((query: string) => useSettledQuery(query, 300), {
      initialProps: '',
    });
    rerender('t');
    act(() => jest.advanceTimersByTime(100));
    rerender('tü');
    act(() => jest.advanceTimersByTime(299));
    expect(result.current).toBe('');
    act(() => jest.advanceTimersByTime(1));
    expect(result.current).toBe('tü');
    rerender('');
    expect(result.current).toBe('');
  });

  test('is worth a search from two letters on', () => {
    expect([' a ', ' ab ', '  '].map(isSearchableQuery)).toEqual([false, true, false]);
  });
});
