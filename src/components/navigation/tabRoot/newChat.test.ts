import { renderHook } from '@testing-library/react-native';
import { fireHaptic } from '@/services/haptics';
import { useNewChatPress } from './newChat';

jest.mock('@/services/haptics', () => ({ fireHaptic: jest.fn() }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(fireHaptic).mockClear();
});
afterEach(() => jest.useRealTimers());

type Step = 'in' | 'out' | 'press' | number;

it.each<{ what: string; steps: Step[]; chats: number; haptics: number }>([
  { what: 'one tap', steps: ['in', 'out', 'press'], chats: 1, haptics: 1 },
  { what: "a screen reader's press", steps: ['press'], chats: 1, haptics: 1 },
  {
    what: 'a double tap',
    steps: ['in', 'out', 'press', 100, 'in', 'out', 'press'],
    chats: 1,
    haptics: 1,
  },
  {
    what: 'a touch that slid off, then a press without one',
    steps: ['in', 'out', 1, 'press'],
    chats: 1,
    haptics: 2,
  },
  {
    what: 'two taps half a second apart',
    steps: ['in', 'out', 'press', 500, 'in', 'out', 'press'],
    chats: 2,
    haptics: 2,
  },
])('$what', ({ steps, chats, haptics }) => {
  const onNewChat = jest.fn();
  const { result } = renderHook(() => useNewChatPress(onNewChat));
  const { onPressIn, onPressOut, onPress } = result.current;
  for (const step of steps) {
    if (typeof step === 'number') jest.advanceTimersByTime(step);
    else ({ in: onPressIn, out: onPressOut, press: onPress })[step]();
  }
  expect(onNewChat).toHaveBeenCalledTimes(chats);
  expect(fireHaptic).toHaveBeenCalledTimes(haptics);
});
