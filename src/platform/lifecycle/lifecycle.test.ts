import { requireOptionalNativeModule } from 'expo';
import { AppState } from 'react-native';
import { isAppInBackground, subscribeLifecycleEvents } from '.';

jest.mock('expo', () => {
  const module = { addListener: jest.fn(), isInBackground: () => false };
  return { requireOptionalNativeModule: () => module };
});

it('believes the app’s own module: React Native says "background" beneath a question', () => {
  const changes = jest.spyOn(AppState, 'addEventListener');
  AppState.currentState = 'background';
  expect(isAppInBackground()).toBe(false);

  const listener = jest.fn();
  subscribeLifecycleEvents(listener);
  expect(changes).not.toHaveBeenCalled();
  const { addListener } = requireOptionalNativeModule('AppLifecycle');
  const [[, tell]] = addListener.mock.calls;
  tell({ phase: 'background' });
  expect(listener.mock.calls).toEqual([['background']]);
});
