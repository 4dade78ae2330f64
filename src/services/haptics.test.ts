import { appStorage, keptFields, persist } from '@/utils/storage';

const mockEngine = {
  notify: jest.fn(),
  impact: jest.fn(),
  select: jest.fn(),
  setSoundEnabled: jest.fn(),
};
jest.mock('@/platform/haptics', () => ({ hapticEngine: mockEngine }));

/** Starts the app's haptics afresh over a stored record. */
function start(stored?: { state: object; version: number }) {
  jest.resetModules();
  jest.clearAllMocks();
  jest.doMock('@/utils/storage', () => ({ appStorage, keptFields, persist }));
  if (stored) appStorage.setItem('settings-storage', JSON.stringify(stored));
  else appStorage.removeItem('settings-storage');
  const { useSettingsStore } =
    require('@/data/app/settingsStore') as typeof import('@/data/app/settingsStore');
  const facade = require('./haptics') as typeof import('./haptics');
  return { ...facade, settings: useSettingsStore };
}

test.each([
  ['nothing', undefined, true, false],
  ['version 0', { version: 0, state: { hapticsEnabled: false } }, true, false],
  [
    'version 1',
    { version: 1, state: { hapticsEnabled: false, hapticSoundEnabled: true, tabOrder: ['a'] } },
    false,
    true,
  ],
])('restores %s', (_, stored, hapticsEnabled, hapticSoundEnabled) => {
  const { settings } = start(stored);
  expect(settings.getState()).toMatchObject({ hapticsEnabled, hapticSoundEnabled });
  expect(settings.getState()).not.toHaveProperty('tabOrder');
  expect(mockEngine.setSoundEnabled).toHaveBeenLastCalledWith(hapticSoundEnabled);
});

test('switching haptics off silences every one of them at once', () => {
  const { haptics, fireHaptic, settings } = start();
  const { notification, impact, rich, ...presets } = haptics;
  const everything = [presets, notification, impact, rich].flatMap((group) => Object.values(group));
  const calls = () =>
    mockEngine.notify.mock.calls.length +
    mockEngine.impact.mock.calls.length +
    mockEngine.select.mock.calls.length;

  for (const feedback of everything) feedback();
  fireHaptic('heavy');
  fireHaptic('none');
  expect(calls()).toBe(everything.length + 1);

  settings.getState().setHapticsEnabled(false);
  for (const feedback of everything) feedback();
  fireHaptic('success');
  expect(calls()).toBe(everything.length + 1);
});
