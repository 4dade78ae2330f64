import { renderHook } from '@testing-library/react-native';
import { Uniwind } from 'uniwind';
import { useThemeStore } from '@/data/app/themeStore';
import { appearance } from '@/platform/appearance';
import { appStorage } from '@/utils/storage';
import { useApplyStoredTheme } from './navigationTheme';

let phone: 'light' | 'dark' | undefined;
let override: string;
let phoneChanged: () => void;

beforeEach(() => {
  phone = 'light';
  override = 'unspecified';
  jest.spyOn(Uniwind, 'setTheme').mockImplementation();
  jest.spyOn(appearance, 'setNavigationBarStyle').mockImplementation();
  jest.spyOn(appearance, 'overrideColorScheme').mockImplementation((scheme) => {
    override = scheme;
  });
  jest
    .spyOn(appearance, 'getColorScheme')
    .mockImplementation(() => (override === 'dark' || override === 'light' ? override : phone));
  jest.spyOn(appearance, 'onColorSchemeChange').mockImplementation((listener) => {
    phoneChanged = listener;
    return jest.fn();
  });
});

const applied = () => [
  jest.mocked(Uniwind.setTheme).mock.lastCall?.[0],
  override,
  jest.mocked(appearance.setNavigationBarStyle).mock.lastCall?.[0],
];
const { setTheme } = useThemeStore.getState();

test('going back to the system lifts the override before the navigation bar is coloured', () => {
  setTheme('dark');
  expect(applied()).toEqual(['dark', 'dark', 'light']);
  setTheme('system');
  expect(applied()).toEqual(['system', 'unspecified', 'dark']);
});

test('the phone may leave its scheme open', () => {
  phone = undefined;
  setTheme('system');
  expect(applied()).toEqual(['system', 'unspecified', 'dark']);
});

test("the phone's setting is followed only while the student leaves it the choice", () => {
  renderHook(useApplyStoredTheme);
  setTheme('light');
  phone = 'dark';
  phoneChanged();
  expect(applied()).toEqual(['light', 'light', 'dark']);
  setTheme('system');
  phone = 'light';
  phoneChanged();
  expect(applied()).toEqual(['system', 'unspecified', 'dark']);
});

test.each([
  ['{"state":{"theme":"dark"},"version":0}', 'dark'],
  ['{"state":{"theme":"sepia"},"version":0}', 'system'],
])('a start with %s stored applies "%s"', async (stored, theme) => {
  useThemeStore.setState(useThemeStore.getInitialState());
  appStorage.setItem('theme-storage', stored);
  await useThemeStore.persist.rehydrate();
  expect(useThemeStore.getState().theme).toBe(theme);
  expect(applied()[0]).toBe(theme);
});
