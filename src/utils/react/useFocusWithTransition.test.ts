import { act, renderHook } from '@testing-library/react-native';
import { Keyboard } from 'react-native';
import { useFocusWithTransition } from './useFocusWithTransition';

type TransitionListener = (event: { data?: { closing?: boolean } }) => void;
const mockListeners = new Set<TransitionListener>();
const mockNavigation = {
  addListener: (_: string, listener: TransitionListener) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
};
jest.mock('expo-router', () => ({
  useFocusEffect: jest.requireActual('react').useEffect,
  useNavigation: () => mockNavigation,
}));

const startTransition = (closing: boolean) =>
  act(() => {
    for (const listener of mockListeners) listener({ data: { closing } });
  });

const input = { current: { focus: jest.fn() } };
const dismissKeyboard = jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => {});

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('the field takes the focus when its screen arrives, not when it leaves', () => {
  const { unmount } = renderHook(() => useFocusWithTransition(input));
  act(() => jest.advanceTimersByTime(20));
  expect(input.current.focus).toHaveBeenCalledTimes(1);
  startTransition(true);
  expect(input.current.focus).toHaveBeenCalledTimes(1);
  startTransition(false);
  expect(input.current.focus).toHaveBeenCalledTimes(2);
  unmount();
  expect(dismissKeyboard).toHaveBeenCalledTimes(1);
});

test('a screen left before its first frame never takes the focus', () => {
  renderHook(() => useFocusWithTransition(input)).unmount();
  act(() => jest.advanceTimersByTime(20));
  expect(input.current.focus).not.toHaveBeenCalled();
});

test('turned off, it leaves focus and keyboard alone', () => {
  renderHook(() => useFocusWithTransition(input, false)).unmount();
  act(() => jest.advanceTimersByTime(20));
  expect(input.current.focus).not.toHaveBeenCalled();
  expect(dismissKeyboard).not.toHaveBeenCalled();
});
