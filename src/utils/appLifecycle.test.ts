import { renderHook } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { useForeground } from '@/utils/react/useForeground';
import { subscribeAppLifecycle } from './appLifecycle';

const emit = (payload: string) => DeviceEventEmitter.emit('vyoAppLifecycle', payload);

it('tells each subscriber of changes alone, from the phase in which it subscribed', () => {
  const early = jest.fn();
  const stopEarly = subscribeAppLifecycle(early);
  for (const payload of ['foreground', 'background', 'background', 'inactive']) emit(payload);

  const late = jest.fn();
  const stopLate = subscribeAppLifecycle(late);
  for (const payload of ['background', 'foreground', 'foreground']) emit(payload);
  expect(early.mock.calls).toEqual([['background'], ['foreground']]);
  expect(late.mock.calls).toEqual([['foreground']]);

  stopEarly();
  emit('background');
  expect(early).toHaveBeenCalledTimes(2);
  expect(late).toHaveBeenCalledTimes(2);
  stopLate();
});

it('calls the newest callback of a component that stays mounted', () => {
  const first = jest.fn();
  const second = jest.fn();
  emit('foreground');
  const { rerender, unmount } = renderHook(useForeground, { initialProps: first });
  rerender(second);
  emit('background');
  emit('foreground');
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledTimes(1);

  unmount();
  emit('background');
  emit('foreground');
  expect(second).toHaveBeenCalledTimes(1);
});
