import { renderHook } from '@testing-library/react-native';
import type { HeaderSearchHandle } from './nativeHeader';
import { useFocusOnceOpened } from './useFocusOnceOpened';

type Listener = (event: { data: { closing: boolean } }) => void;
const mockListeners = new Set<Listener>();
const mockNavigation = {
  addListener: (_type: string, listener: Listener) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
};
jest.mock('expo-router', () => ({ useNavigation: () => mockNavigation }));

const endTransition = (closing: boolean) => {
  for (const listener of mockListeners) listener({ data: { closing } });
};

test('the search field takes the focus once its screen has come up, or is late to tell', () => {
  jest.useFakeTimers();
  const focus = jest.fn();
  const bar = { current: { focus } as unknown as HeaderSearchHandle };

  const opened = renderHook(() => useFocusOnceOpened(bar, true));
  endTransition(true);
  expect(focus).not.toHaveBeenCalled();
  endTransition(false);
  endTransition(false);
  jest.advanceTimersByTime(1000);
  expect(focus).toHaveBeenCalledTimes(1);
  opened.unmount();

  renderHook(() => useFocusOnceOpened(bar, true));
  jest.advanceTimersByTime(1000);
  expect(focus).toHaveBeenCalledTimes(2);
});
