import { act, renderHook } from '@testing-library/react-native';
import { type BlurEvent, Keyboard, type TextInput } from 'react-native';
import { useStickyFocus } from './useStickyFocus';

jest.mock('expo-router', () => ({
  useFocusEffect: jest.requireActual('react').useEffect,
  useNavigation: () => ({ addListener: () => () => {} }),
}));
jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => {});
const isKeyboardVisible = jest.spyOn(Keyboard, 'isVisible');

const frames = (count: number) => act(() => jest.advanceTimersByTime(count * 17));

/** A field that hears of its focus as the phone's does, unless the system drops it. */
const blurTo = (relatedTarget: object | null) =>
  ({ nativeEvent: { relatedTarget } }) as unknown as BlurEvent;

function setUp({ dropped = false, disabled = false } = {}) {
  let isFocused = false;
  const field = {
    focus: jest.fn(() => {
      isFocused = true;
      if (!dropped) hook.result.current.noteFocus();
    }),
    blur: jest.fn((next: object | null = null) => {
      isFocused = false;
      hook.result.current.noteBlur(blurTo(next));
    }),
    isFocused: () => isFocused,
  };
  const input = { current: field as unknown as TextInput };
  const hook = renderHook(
    (options: { disabled: boolean }) => useStickyFocus(input, { enabled: true, ...options }),
    { initialProps: { disabled } },
  );
  return { field, hook, tap: () => hook.result.current.requestKeyboard() };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a focus that the system dropped is given again, three times at most', () => {
  const { field } = setUp({ dropped: true });
  frames(30);
  expect(field.focus).toHaveBeenCalledTimes(1 + 3);
});

test('the field takes its focus back until its screen is left', () => {
  const { field, hook } = setUp();
  frames(5);
  field.blur();
  frames(1);
  expect(field.isFocused()).toBe(true);
  field.blur();
  hook.unmount();
  frames(5);
  expect(field.isFocused()).toBe(false);
});

test.each([
  ['at once', 1],
  ['later', 100],
])('whoever goes on to another control %s is let go', (_, milliseconds) => {
  const { field } = setUp();
  act(() => jest.advanceTimersByTime(milliseconds));
  expect(field.isFocused()).toBe(true);
  field.blur({ control: 'resend' });
  frames(5);
  expect(field.isFocused()).toBe(false);
});

test('a tap brings back a keyboard that was put away, and leaves one alone that is up', () => {
  const { field, tap } = setUp();
  frames(5);
  isKeyboardVisible.mockReturnValue(true);
  tap();
  expect(field.blur).not.toHaveBeenCalled();
  isKeyboardVisible.mockReturnValue(false);
  tap();
  frames(1);
  expect([field.blur.mock.calls.length, field.focus.mock.calls.length]).toEqual([1, 2]);
});

test('while disabled it takes no focus, and afterwards at once', () => {
  const { field, hook, tap } = setUp({ disabled: true });
  tap();
  frames(5);
  expect(field.focus).not.toHaveBeenCalled();
  hook.rerender({ disabled: false });
  frames(1);
  expect(field.isFocused()).toBe(true);
});
