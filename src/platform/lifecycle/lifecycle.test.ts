import { AppState } from 'react-native';
import { isAppInBackground, type LifecyclePhase, subscribeLifecycleEvents } from '.';

const mockModule = { addListener: jest.fn(), isInBackground: () => false };

jest.mock('expo', () => ({ requireOptionalNativeModule: () => mockModule }));

it('believes the app’s own module, since a permission question makes React Native say "background"', () => {
  const changes = jest.spyOn(AppState, 'addEventListener');
  AppState.currentState = 'background';
  expect(isAppInBackground()).toBe(false);

  const listener = jest.fn();
  subscribeLifecycleEvents(listener);
  expect(changes).not.toHaveBeenCalled();
  const [, tell]: [string, (event: { phase: LifecyclePhase }) => void] =
    mockModule.addListener.mock.calls[0];
  tell({ phase: 'background' });
  expect(listener.mock.calls).toEqual([['background']]);
});
